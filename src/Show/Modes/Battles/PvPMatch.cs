namespace Korvanta.Modes.Battles;

/// <summary>One match between a superstar of either team.</summary>
public partial class PvPMatch : Serializable<PvPMatch>
{
    public static readonly SecureString MATCH_NOT_STARTED_YET = "NOT_STARTED_YET";
    public static readonly SecureString MATCH_STARTED_BY_USER_1 = "MATCH_STARTED_BY_USER_1";
    public static readonly SecureString MATCH_STARTED_BY_USER_2 = "MATCH_STARTED_BY_USER_2";
    public static readonly SecureString MATCH_WON_BY_TEAM1_LEGIT = "MATCH_WON_BY_TEAM1_LEGIT";
    public static readonly SecureString MATCH_WON_BY_TEAM2_LEGIT = "MATCH_WON_BY_TEAM2_LEGIT";
    public static readonly SecureString MATCH_LOST_BY_TEAM1_LEGIT = "MATCH_LOST_BY_TEAM1_LEGIT";
    public static readonly SecureString MATCH_LOST_BY_TEAM2_LEGIT = "MATCH_LOST_BY_TEAM2_LEGIT";
    public static readonly SecureString MATCH_WON_BY_TEAM1_BY_FORFEIT = "MATCH_WON_BY_TEAM1_BY_FORFEIT";
    public static readonly SecureString MATCH_WON_BY_TEAM2_BY_FORFEIT = "MATCH_WON_BY_TEAM2_BY_FORFEIT";

    public RosterPlayer? RosterPlayerTeam1 { get; set; }
    public RosterPlayer? RosterPlayerTeam2 { get; set; }
    public SecureString? MatchStatus { get; set; }
    public DateTime TimeMatchStarted { get; set; }
    public DateTime TimeMatchUpdated { get; set; }
}
