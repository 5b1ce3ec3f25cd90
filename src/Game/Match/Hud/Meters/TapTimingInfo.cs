namespace Korvanta.Match.Hud.Meters;

/// <summary>One tap that a bar expects: when on the match clock, and of what kind.</summary>
public sealed class TapTimingInfo
{
    public float tapTime { get; set; }
    public ETapType type { get; set; }
}
