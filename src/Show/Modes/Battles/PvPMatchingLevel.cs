using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>One matching level. Its highest XP is also its score on the game server.</summary>
public class PvPMatchingLevel : Serializable<PvPMatchingLevel>
{
    public PvPMatchingLevel() { }

    public PvPMatchingLevel(string strID, int iMaxUserXP, string strWinnerRewardBoxID, string strLoserRewardBoxID,
        int maxBucketsUserWhoBelongsHereCanDropViaLosingStreak)
    {
        ID = strID;
        MaxUserXP = iMaxUserXP;
        WinnerRewardBoxID = strWinnerRewardBoxID;
        LoserRewardBoxID = strLoserRewardBoxID;
        MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak = maxBucketsUserWhoBelongsHereCanDropViaLosingStreak;
    }

    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public int MaxUserXP { get; set; }

    [XmlIgnore] public SecureInt? MaxPvPBestRosterRating { get; set; }
    [XmlAttribute("MaxPvPBestRosterRating")]
    public int MaxPvPBestRosterRatingProxy
    {
        get => MaxPvPBestRosterRating;
        set => MaxPvPBestRosterRating = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxPvPBestRosterRating" };
    }

    [XmlIgnore] public SecureInt? MaxPvPWins { get; set; }
    [XmlAttribute("MaxPvPWins")]
    public int MaxPvPWinsProxy
    {
        get => MaxPvPWins;
        set => MaxPvPWins = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxPvPWins" };
    }

    [XmlIgnore] public SecureString? WinnerRewardBoxID { get; set; }
    [XmlAttribute("WinnerRewardBoxID")] public string? WinnerRewardBoxIDProxy { get => WinnerRewardBoxID; set => WinnerRewardBoxID = value; }

    [XmlIgnore] public SecureString? LoserRewardBoxID { get; set; }
    [XmlAttribute("LoserRewardBoxID")] public string? LoserRewardBoxIDProxy { get => LoserRewardBoxID; set => LoserRewardBoxID = value; }

    [XmlIgnore] public SecureInt? MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak { get; set; }
    [XmlAttribute("MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak")]
    public int MaxBucketsUserWhoBelongsHereCanDropViaLosingStreakProxy
    {
        get => MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak;
        set => MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak =
            new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak" };
    }

    [XmlIgnore] public SecureInt? OverrideEnergyCostForPvPBattle { get; set; }
    [XmlAttribute("OverrideEnergyCostForPvPBattle")]
    public int OverrideEnergyCostForPvPBattleProxy
    {
        get => OverrideEnergyCostForPvPBattle;
        set => OverrideEnergyCostForPvPBattle = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_OverrideEnergyCostForPvPBattle" };
    }

    [XmlIgnore] public SecureInt? OverrideClubEventPointsForPvPWin { get; set; }
    [XmlAttribute("OverrideClubEventPointsForPvPWin")]
    public int OverrideClubEventPointsForPvPWinProxy
    {
        get => OverrideClubEventPointsForPvPWin;
        set => OverrideClubEventPointsForPvPWin = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_OverrideClubEventPointsForPvPWin" };
    }
}
