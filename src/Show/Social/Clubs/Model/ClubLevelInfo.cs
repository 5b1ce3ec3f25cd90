using System.Xml.Serialization;

namespace Korvanta.Social;

/// <summary>The club tokens that a level needs and the rewards that it gives.</summary>
public partial class ClubLevelInfo : Serializable<ClubLevelInfo>
{
    [XmlIgnore] public SecureInt? Level { get; set; }
    [XmlAttribute("Level")] public int LevelProxy { get => Level; set => Level = value; }

    [XmlIgnore] public SecureInt? HelmetsNeeded { get; set; }
    [XmlAttribute("HelmetsNeeded")] public int HelmetsNeededProxy { get => HelmetsNeeded; set => HelmetsNeeded = value; }

    [XmlIgnore] public SecureInt? BallsNeeded { get; set; }
    [XmlAttribute("BallsNeeded")] public int BallsNeededProxy { get => BallsNeeded; set => BallsNeeded = value; }

    [XmlIgnore] public SecureInt? GlovesNeeded { get; set; }
    [XmlAttribute("GlovesNeeded")] public int GlovesNeededProxy { get => GlovesNeeded; set => GlovesNeeded = value; }

    [XmlElement("RewardData")] public List<RewardData> Rewards { get; set; } = [];

    public int Needed(string token) => token switch
    {
        ClubTokens.Helmets => HelmetsNeeded,
        ClubTokens.Balls => BallsNeeded,
        _ => GlovesNeeded,
    };
}
