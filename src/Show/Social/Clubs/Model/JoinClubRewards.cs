using System.Xml.Serialization;

namespace Korvanta.ClubFramework;

/// <summary>An incentive to join a club, offered from a user XP on.</summary>
public partial class JoinClubRewards : Serializable<JoinClubRewards>
{
    [Stored] public SecureInt? ID { get; set; }

    [Stored] public SecureInt? UserXP { get; set; }

    [XmlElement("ClubRewardBox")] public ClubRewardBox[] ClubRewardBoxes { get; set => field = value ?? []; } = [];

    /// <summary>Looked up once.</summary>
    [XmlIgnore] public RewardBox?[] RewardBoxes => field ??= Array.ConvertAll(ClubRewardBoxes, box => box.GetRewardBox);
}
