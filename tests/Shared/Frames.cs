using Engine;

/// <summary>Lets frames go by until something has come that other threads bring. How long they take depends on what else the machine has to do:
/// so the frames say when it is in vain, and not the clock.</summary>
static class Frames
{
    /// <summary>Of a thousandth of a second each at least.</summary>
    const int Most = 100_000;

    /// <param name="isBusy">Whether somebody works on an answer. Then the game's time goes by no faster than his: otherwise it would ask again
    /// before he is done, and on a slow machine never stop.</param>
    public static void Until(Func<bool> hasCome, float seconds = 1 / 60f, Func<string>? what = null, Func<bool>? isBusy = null)
    {
        for (var frame = 0; !hasCome(); frame++, Thread.Sleep(1))
        {
            Assert.True(frame < Most, $"Waited in vain for {what?.Invoke() ?? "it"}");
            Loop.Advance(isBusy?.Invoke() == true ? 0.001f : seconds);
        }
    }
}
