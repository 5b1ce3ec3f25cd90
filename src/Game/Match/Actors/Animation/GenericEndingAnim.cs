namespace Korvanta.Match.Actors;

/// <summary>An ending at one size: its clip, and where that carries him.</summary>
public sealed class GenericEndingAnim
{
    public Clip? clip;
    public AnimationInfo? info;
}
