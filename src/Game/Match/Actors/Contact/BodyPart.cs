namespace Korvanta.Match.Actors;

/// <summary>The joints that hold and can be held, parents first. A limb is three in a row.</summary>
public enum BodyPart
{
    Hips, Spine, Chest, Neck, Head,
    ClavR, ArmR, ForeR, HandR, ThighR, ShinR, FootR,
    ClavL, ArmL, ForeL, HandL, ThighL, ShinL, FootL,
}
