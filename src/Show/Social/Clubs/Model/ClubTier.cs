using System.Xml.Serialization;

namespace Korvanta.Social;

public partial class ClubTier : Serializable<ClubTier>
{
    [XmlElement("ClubLevelInfo")] public List<ClubLevelInfo> TierLevel { get; set; } = [];

    /// <summary>-1 when the first of them is out of reach.</summary>
    public int GetTierLevelByAmounts(int helmets, int balls, int gloves) =>
        TierLevel.FindLast(level => level.HelmetsNeeded <= helmets && level.BallsNeeded <= balls && level.GlovesNeeded <= gloves)?.LevelProxy ?? -1;

    public ClubLevelInfo? GetTierLevel(int level) => TierLevel.Find(info => info.Level == level);
}
