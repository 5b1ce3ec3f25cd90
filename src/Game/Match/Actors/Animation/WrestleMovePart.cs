namespace Korvanta.Match.Actors;

/// <summary>How a wrestler is between animations. The numbers are stored in the move assets.</summary>
public enum EWrestlerPose { Ready, Stunned, Turnbuckle, Lying, RopeBouncing, OutOfRing }

/// <summary>One wrestler's part of a move: what to play, where to stand for it, and what can become of it.</summary>
public sealed class WrestleMovePart
{
    public Clip? anim;
    public EWrestlerPose poseIn, poseOut;

    /// <summary>Of a set of generic endings; empty for none.</summary>
    public string endingID = "";
    public WrestleMoveOutcome[] alternativeOutcomes = [];

    // Against the other wrestler's place and facing.
    public Vector3 translationOffset;
    public Quaternion rotationOffset = Quaternion.Identity;

    // In the ring, for the one who goes first.
    public Vector3 translationAbsolute;
    public Quaternion rotationAbsolute = Quaternion.Identity;
    public bool shouldUseAbsolutePos;

    /// <summary>The way in the ring that decides on which side he stands. Zero: where he looks.</summary>
    public Vector3 onwards;
    public AnimationInfo? animationData;

    public WrestleMovePart() { }
    public WrestleMovePart(WrestleMovePart movePart) => CopyFrom(movePart);

    /// <summary>Outcomes are shared, their list is not.</summary>
    public void CopyFrom(WrestleMovePart movePart)
    {
        (anim, poseIn, poseOut, endingID) = (movePart.anim, movePart.poseIn, movePart.poseOut, movePart.endingID);
        alternativeOutcomes = [.. movePart.alternativeOutcomes];
        (translationOffset, rotationOffset) = (movePart.translationOffset, movePart.rotationOffset);
        (translationAbsolute, rotationAbsolute) = (movePart.translationAbsolute, movePart.rotationAbsolute);
        (shouldUseAbsolutePos, onwards, animationData) = (movePart.shouldUseAbsolutePos, movePart.onwards, movePart.animationData);
    }
}
