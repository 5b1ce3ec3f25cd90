using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>What a PvP battle costs and pays, how long its turns last and who meets whom.</summary>
public partial class PvPBattleSettingsData : Serializable<PvPBattleSettingsData>
{
    public SecureInt? StorylineEnergyCostToStartPvPBattle { get; set; }
    public bool UseMaxUserXPForMatching { get; set; }
    public bool UseMaxPvPRosterRatingForMatching { get; set; }
    public bool UseMaxPvPWinsForMatching { get; set; }
    public PvPBattleMatchingLevels PvPBattleMatchingLevels { get; set; } = new();
    public SecureInt? MinutesBetweenRecomputeBestPossiblePvPRosterRating { get; set; }

    [XmlIgnore] public SecureString? FallbackWinnerRewardBoxID { get; set; }
    [XmlElement("FallbackWinnerRewardBoxID")] public string? FallbackWinnerRewardBoxIDProxy { get => FallbackWinnerRewardBoxID; set => FallbackWinnerRewardBoxID = value; }

    [XmlIgnore] public SecureString? FallbackLoserRewardBoxID { get; set; }
    [XmlElement("FallbackLoserRewardBoxID")] public string? FallbackLoserRewardBoxIDProxy { get => FallbackLoserRewardBoxID; set => FallbackLoserRewardBoxID = value; }

    public SecureInt? MinutesBeforeTurnCanExpire { get; set; }
    public SecureInt? MinutesBeforeStartedMatchCanExpire { get; set; }
    public SecureInt? MinutesAfterTurnBeforeNudgeButtonAppears { get; set; }
    public SecureInt? MinutesInBetweenPossibleNudges { get; set; }
    public SecureInt? MinutesSittingInMenusBeforeUpdatingPvPBattlesList { get; set; }

    [XmlIgnore] public SecureString? ItsYourFirstTurnPushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("ItsYourFirstTurnPushNotificationPreLocalizedTextFormat")] public string? ItsYourFirstTurnPushNotificationPreLocalizedTextFormatProxy { get => ItsYourFirstTurnPushNotificationPreLocalizedTextFormat; set => ItsYourFirstTurnPushNotificationPreLocalizedTextFormat = value; }

    [XmlIgnore] public SecureString? ItsYourTurnPushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("ItsYourTurnPushNotificationPreLocalizedTextFormat")] public string? ItsYourTurnPushNotificationPreLocalizedTextFormatProxy { get => ItsYourTurnPushNotificationPreLocalizedTextFormat; set => ItsYourTurnPushNotificationPreLocalizedTextFormat = value; }

    [XmlIgnore] public SecureString? NudgePushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("NudgePushNotificationPreLocalizedTextFormat")] public string? NudgePushNotificationPreLocalizedTextFormatProxy { get => NudgePushNotificationPreLocalizedTextFormat; set => NudgePushNotificationPreLocalizedTextFormat = value; }

    public bool CreatingUserGetsFinalMatch { get; set; }
    public SecureInt? GameListRefreshTimeInSeconds { get; set; }
    public SecureInt? MaxLevelToShowPvPFirstIfNoneInProgress { get; set; }
    public SecureInt? ClubEventPointsForPvPWin { get; set; }
    public bool VaryPvPMatchingBucketsByStreaks { get; set; }
    public SecureInt? LosingStreakLengthToDropFirstBucket { get; set; }
    public SecureInt? LosingStreakLengthToDropAdditionalBucket { get; set; }
    public bool AllowRematches { get; set; }
    public bool PopulateFirstPvPRosterAutomatically { get; set; }

    /// <summary>Despite the name a fraction between 0 and 1, like the one below.</summary>
    [XmlIgnore] public SecureFloat? AllowQuicksimWhenHumanWinPctAboveThis { get; set; }
    [XmlElement("AllowQuicksimWhenHumanWinPctAboveThis")] public float AllowQuicksimWhenHumanWinPctAboveThisProxy { get => AllowQuicksimWhenHumanWinPctAboveThis; set => AllowQuicksimWhenHumanWinPctAboveThis = value; }

    [XmlIgnore] public SecureFloat? AllowQuicksimWhenHumanWinPctBelowThis { get; set; }
    [XmlElement("AllowQuicksimWhenHumanWinPctBelowThis")] public float AllowQuicksimWhenHumanWinPctBelowThisProxy { get => AllowQuicksimWhenHumanWinPctBelowThis; set => AllowQuicksimWhenHumanWinPctBelowThis = value; }
}

/// <summary>The levels that group users for PvP battles.</summary>
public partial class PvPBattleMatchingLevels : Serializable<PvPBattleMatchingLevels>
{
    [XmlElement("PvPMatchingLevel")] public PvPMatchingLevel[] Levels { get; set => field = value ?? []; } = [];

    public PvPMatchingLevel? GetByID(string strID) => Array.Find(Levels, level => level.ID == strID);
}

/// <summary>One matching level. Its highest XP is also its score on the game server.</summary>
public partial class PvPMatchingLevel : Serializable<PvPMatchingLevel>
{
    public PvPMatchingLevel() { }

    public PvPMatchingLevel(string strID, int iMaxUserXP, string strWinnerRewardBoxID, string strLoserRewardBoxID, int maxBucketsUserWhoBelongsHereCanDropViaLosingStreak)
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
    [XmlAttribute("MaxPvPBestRosterRating")] public int MaxPvPBestRosterRatingProxy { get => MaxPvPBestRosterRating; set => MaxPvPBestRosterRating = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxPvPBestRosterRating" }; }

    [XmlIgnore] public SecureInt? MaxPvPWins { get; set; }
    [XmlAttribute("MaxPvPWins")] public int MaxPvPWinsProxy { get => MaxPvPWins; set => MaxPvPWins = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxPvPWins" }; }

    [XmlIgnore] public SecureString? WinnerRewardBoxID { get; set; }
    [XmlAttribute("WinnerRewardBoxID")] public string? WinnerRewardBoxIDProxy { get => WinnerRewardBoxID; set => WinnerRewardBoxID = value; }

    [XmlIgnore] public SecureString? LoserRewardBoxID { get; set; }
    [XmlAttribute("LoserRewardBoxID")] public string? LoserRewardBoxIDProxy { get => LoserRewardBoxID; set => LoserRewardBoxID = value; }

    [XmlIgnore] public SecureInt? MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak { get; set; }
    [XmlAttribute("MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak")] public int MaxBucketsUserWhoBelongsHereCanDropViaLosingStreakProxy { get => MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak; set => MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_MaxBucketsUserWhoBelongsHereCanDropViaLosingStreak" }; }

    [XmlIgnore] public SecureInt? OverrideEnergyCostForPvPBattle { get; set; }
    [XmlAttribute("OverrideEnergyCostForPvPBattle")] public int OverrideEnergyCostForPvPBattleProxy { get => OverrideEnergyCostForPvPBattle; set => OverrideEnergyCostForPvPBattle = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_OverrideEnergyCostForPvPBattle" }; }

    [XmlIgnore] public SecureInt? OverrideClubEventPointsForPvPWin { get; set; }
    [XmlAttribute("OverrideClubEventPointsForPvPWin")] public int OverrideClubEventPointsForPvPWinProxy { get => OverrideClubEventPointsForPvPWin; set => OverrideClubEventPointsForPvPWin = new SecureInt(value) { Description = "PvPMatchingLevel.Internal_OverrideClubEventPointsForPvPWin" }; }
}
