namespace Korvanta.Match.Hud;

/// <summary>What is shouted when a move is countered or blocked, beside whoever did it.</summary>
public sealed class CounterWord : BesideBody
{
    Box? strip;

    protected override Vector2 Room => strip == null ? default : new(strip.Width, strip.Height);
    protected override float Seen => 1.2f;

    /// <param name="strip">What the word is printed on.</param>
    public void Show(Box strip, Wrestler? by, Wrestler? other)
    {
        this.strip = strip;
        StandBeside(by, other);
    }
}
