namespace Korvanta.Match.Actors;

/// <summary>Another end of a move, from some moment on.</summary>
public sealed class WrestleMoveOutcome
{
    public Clip? anim;

    /// <summary>Seconds after the part's start.</summary>
    public float startTime;
    public EWrestlerPose poseOut;
    public AnimationInfo? animationData;
    public string endingID = "";
}
