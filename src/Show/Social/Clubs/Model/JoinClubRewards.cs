using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

/// <summary>An incentive to join a club, offered from a user XP on.</summary>
public partial class JoinClubRewards : Serializable<JoinClubRewards>
{
    [XmlIgnore] public SecureInt? ID { get; set; }
    [XmlAttribute("ID")] public int IDProxy { get => ID; set => ID = value; }

    [XmlIgnore] public SecureInt? UserXP { get; set; }
    [XmlAttribute("UserXP")] public int UserXPProxy { get => UserXP; set => UserXP = value; }

    [XmlElement("ClubRewardBox")] public ClubRewardBox[] ClubRewardBoxes { get; set => field = value ?? []; } = [];

    /// <summary>Looked up once.</summary>
    [XmlIgnore] public RewardBox?[] RewardBoxes => field ??= Array.ConvertAll(ClubRewardBoxes, box => box.GetRewardBox);
}
