namespace Korvanta.Match.Hud;

/// <summary>What is shouted when a move is countered or blocked, beside whoever did it.</summary>
public sealed class CounterWord : BesideBody
{
    Box? strip;

    protected override Vector2 Size => strip == null ? default : new(strip.Width, strip.Height);

    /// <param name="strip">What the word is printed on.</param>
    public void Show(Box strip, Wrestler? by, Wrestler? other)
    {
        this.strip = strip;
        StandBeside(by, other);
    }
}
