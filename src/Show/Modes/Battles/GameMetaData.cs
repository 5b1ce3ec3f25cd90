using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The summary of a turn-based game on the server.</summary>
public partial class GameMetaData : Serializable<GameMetaData>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlIgnore] public DateTime CreatedAt { get; set; }
    [XmlIgnore] public DateTime UpdatedAt { get; set; }
    [XmlIgnore] public DateTime OpponentNudgeTime { get; set; }
    [XmlAttribute] public bool RestrictGameFromShowingUpInHistoryMenu { get; set; }
    [XmlAttribute] public string? VisitingTeamName { get; set; }
    [XmlAttribute] public string? VisitingTeamUserID { get; set; }
    [XmlAttribute] public string? VisitingTeamClubName { get; set; }
    [XmlAttribute] public string? VisitingTeamExtID { get; set; }
    public string? VisitingTeamFacebookName { get; set; }
    public string? HomeTeamFacebookName { get; set; }
    [XmlAttribute] public string? HomeTeamName { get; set; }
    [XmlAttribute] public string? HomeTeamUserID { get; set; }
    [XmlAttribute] public string? HomeTeamClubName { get; set; }
    [XmlAttribute] public string? HomeTeamExtID { get; set; }
    public bool IsFacebookMatch { get; set; }
    [XmlAttribute] public bool Complete { get; set; }
    [XmlAttribute] public double SecondsAfterCreatedAtToAutoExpire { get; set; }
    [XmlAttribute] public string? ResignedBy { get; set; }
    [XmlAttribute] public bool VisitingTeamUserDataPostGameUpdate { get; set; }
    [XmlAttribute] public bool HomeTeamUserDataPostGameUpdate { get; set; }
    [XmlAttribute] public string? WinnerID { get; set; }
    [XmlAttribute] public string? UserNextTurnID { get; set; }
    [XmlAttribute] public MatchType Matchup { get; set; }
    [XmlAttribute] public string? CompetitionID { get; set; }
    [XmlAttribute] public DateTime DateTimeAutoExpire { get; set; }
    [XmlAttribute] public string? NeedToExpireFor { get; set; }
    [XmlAttribute] public int Inning { get; set; }
    [XmlAttribute] public int VisitingTeamDivisionRank { get; set; }
    [XmlAttribute] public int HomeTeamDivisionRank { get; set; }
    [XmlAttribute] public long UnreadMessageCount { get; set; }

    public bool IsValid() =>
        !string.IsNullOrEmpty(ID) && !string.IsNullOrEmpty(HomeTeamName) && !string.IsNullOrEmpty(HomeTeamUserID) &&
        !string.IsNullOrEmpty(VisitingTeamName) && !string.IsNullOrEmpty(VisitingTeamUserID);
}
