namespace Korvanta.Match.Hud.Meters;

/// <summary>How far from the middle of the big-move meter each grade reaches, in shares of its width.</summary>
public readonly record struct MeterRanges(float Perfect, float Great, float Good, float OK)
{
    /// <summary>A value on the edge of a band is outside it.</summary>
    public static bool IsIn(float value, float range) => value > 0.5f - range && value < 0.5f + range;

    /// <summary>The edge of a band on the side where the value lies.</summary>
    public static float EdgeOf(float range, float value) => value > 0.5f ? 0.5f + range : 0.5f - range;
}
