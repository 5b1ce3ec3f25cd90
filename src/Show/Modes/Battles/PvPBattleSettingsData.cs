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
    [XmlElement("FallbackWinnerRewardBoxID")]
    public string? FallbackWinnerRewardBoxIDProxy
    {
        get => FallbackWinnerRewardBoxID;
        set => FallbackWinnerRewardBoxID = value;
    }

    [XmlIgnore] public SecureString? FallbackLoserRewardBoxID { get; set; }
    [XmlElement("FallbackLoserRewardBoxID")]
    public string? FallbackLoserRewardBoxIDProxy
    {
        get => FallbackLoserRewardBoxID;
        set => FallbackLoserRewardBoxID = value;
    }

    public SecureInt? MinutesBeforeTurnCanExpire { get; set; }
    public SecureInt? MinutesBeforeStartedMatchCanExpire { get; set; }
    public SecureInt? MinutesAfterTurnBeforeNudgeButtonAppears { get; set; }
    public SecureInt? MinutesInBetweenPossibleNudges { get; set; }
    public SecureInt? MinutesSittingInMenusBeforeUpdatingPvPBattlesList { get; set; }

    [XmlIgnore] public SecureString? ItsYourFirstTurnPushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("ItsYourFirstTurnPushNotificationPreLocalizedTextFormat")]
    public string? ItsYourFirstTurnPushNotificationPreLocalizedTextFormatProxy
    {
        get => ItsYourFirstTurnPushNotificationPreLocalizedTextFormat;
        set => ItsYourFirstTurnPushNotificationPreLocalizedTextFormat = value;
    }

    [XmlIgnore] public SecureString? ItsYourTurnPushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("ItsYourTurnPushNotificationPreLocalizedTextFormat")]
    public string? ItsYourTurnPushNotificationPreLocalizedTextFormatProxy
    {
        get => ItsYourTurnPushNotificationPreLocalizedTextFormat;
        set => ItsYourTurnPushNotificationPreLocalizedTextFormat = value;
    }

    [XmlIgnore] public SecureString? NudgePushNotificationPreLocalizedTextFormat { get; set; }
    [XmlElement("NudgePushNotificationPreLocalizedTextFormat")]
    public string? NudgePushNotificationPreLocalizedTextFormatProxy
    {
        get => NudgePushNotificationPreLocalizedTextFormat;
        set => NudgePushNotificationPreLocalizedTextFormat = value;
    }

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
    [XmlElement("AllowQuicksimWhenHumanWinPctAboveThis")]
    public float AllowQuicksimWhenHumanWinPctAboveThisProxy
    {
        get => AllowQuicksimWhenHumanWinPctAboveThis;
        set => AllowQuicksimWhenHumanWinPctAboveThis = value;
    }

    [XmlIgnore] public SecureFloat? AllowQuicksimWhenHumanWinPctBelowThis { get; set; }
    [XmlElement("AllowQuicksimWhenHumanWinPctBelowThis")]
    public float AllowQuicksimWhenHumanWinPctBelowThisProxy
    {
        get => AllowQuicksimWhenHumanWinPctBelowThis;
        set => AllowQuicksimWhenHumanWinPctBelowThis = value;
    }
}
