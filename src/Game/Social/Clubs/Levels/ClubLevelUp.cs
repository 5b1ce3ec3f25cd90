namespace Korvanta.Social;

/// <summary>How the club grows: donating, loyalty and the rewards of its levels, in tabs.</summary>
public sealed class ClubLevelUp : FEScreenTabContainer
{
    public const string SCREEN_NAME = "ClubLevelUp";
}
