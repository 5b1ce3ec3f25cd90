using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>The user's daily and weekly leaderboard groups and when each was given.</summary>
public class LeaderboardGroupInfo : Serializable<LeaderboardGroupInfo>
{
    [XmlAttribute] public int DailyRunsGroupId { get; set; }
    [XmlAttribute] public DateTime DailyRunsGroupIdDate { get; set; }
    [XmlAttribute] public int DailyHitsGroupId { get; set; }
    [XmlAttribute] public DateTime DailyHitsGroupIdDate { get; set; }
    [XmlAttribute] public int DailyWinsGroupId { get; set; }
    [XmlAttribute] public DateTime DailyWinsGroupIdDate { get; set; }
    [XmlAttribute] public int WeeklyHitsGroupId { get; set; }
    [XmlAttribute] public DateTime WeeklyHitsGroupIdDate { get; set; }
    [XmlAttribute] public int WeeklyRunsGroupId { get; set; }
    [XmlAttribute] public DateTime WeeklyRunsGroupIdDate { get; set; }
    [XmlAttribute] public int WeeklyWinsGroupId { get; set; }
    [XmlAttribute] public DateTime WeeklyWinsGroupIdDate { get; set; }
}
