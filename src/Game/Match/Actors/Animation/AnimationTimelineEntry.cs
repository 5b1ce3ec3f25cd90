namespace Korvanta.Match.Actors;

/// <summary>A clip that is to be played over the state machine.</summary>
public sealed class AnimationTimelineEntry
{
    public Clip clip = null!;
    public float startTime, endTime, crossfadeDuration;
}
