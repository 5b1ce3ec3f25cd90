using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>What each storyline costs and pays; the first matching row holds.</summary>
public partial class StorylineRewardDataList : Serializable<StorylineRewardDataList>
{
    public string? Perforce { get; set; }
    [XmlElement("StorylineRewardData")] public StorylineReward[] StorylineRewards { get; set => field = value ?? []; } = [];

    public RewardBox? GetRewardBoxForStoryline(string? campaignID, string? chapterID, int storylineIndex, bool firstTime) =>
        Row(campaignID, chapterID, storylineIndex)?.GetRewardBoxToUse(firstTime);

    /// <summary>Nobody can afford a storyline without a row.</summary>
    public int GetEnergyCostForStoryline(string? campaignID, string? chapterID, int storylineIndex) => Row(campaignID, chapterID, storylineIndex)?.GetEnergyCost() ?? 10_000;

    public int GetOverrideDesiredStarsForStoryline(string? campaignID, string? chapterID, int storylineIndex) =>
        Row(campaignID, chapterID, storylineIndex)?.GetOverrideDesiredStarsForOpponent() ?? -1;

    public int GetOverrideDesiredOpponentRatingForStorylineIncludingSegmentAndOpponentIndex(string? campaignID, string? chapterID, int storylineIndex, int segmentIndex, int opponentIndex) =>
        Row(campaignID, chapterID, storylineIndex)?.GetOverrideRatingForGivenSegmentAndOpponent(segmentIndex, opponentIndex) ?? -1;

    StorylineReward? Row(string? campaignID, string? chapterID, int storylineIndex) =>
        Array.Find(StorylineRewards, row => row.CampaignID == campaignID && row.ChapterID == chapterID && row.StorylineIndex == storylineIndex);
}

/// <summary>The price, the boxes and the opponents' overrides of one storyline.</summary>
public partial class StorylineReward : Serializable<StorylineReward>
{
    public SecureString? CampaignID { get; set; }
    public SecureString? ChapterID { get; set; }
    public SecureInt? StorylineIndex { get; set; }
    public SecureInt? EnergyCost { get; set; }
    public RewardBox? FirstTimeRewardBox { get; set; }
    public SecureString? ReplayRewardBoxID { get; set; }
    public SecureInt? OverrideDesiredStarsForOpponent { get; set; }

    /// <summary>Two entries a segment, one for each opponent; 0 or less means none.</summary>
    [XmlElement] public List<SecureInt> OverrideDesiredRatingsForOpponents { get; set; } = [];

    public int GetEnergyCost() => EnergyCost;

    public int GetOverrideDesiredStarsForOpponent() => (int)OverrideDesiredStarsForOpponent is >= 1 and <= RosterPlayer.MaxRosterPlayerStars and var stars ? stars : -1;

    /// <summary>Segment -1 is fought like the first.</summary>
    public int GetOverrideRatingForGivenSegmentAndOpponent(int segment, int opponent) =>
        (int)OverrideDesiredRatingsForOpponents.ElementAtOrDefault(opponent + 2 * Math.Max(0, segment)) is > 0 and var rating ? rating : -1;

    /// <summary>Who skipped the first lesson gets the usual box for it.</summary>
    public RewardBox? GetRewardBoxToUse(bool firstTime)
    {
        var isLesson = CampaignID == "1" && ChapterID == "1" && StorylineIndex == 0;
        return firstTime && !(isLesson && AppManager.Instance.UserData.ShouldSkipLearnToPlayFromABTest())
            ? FirstTimeRewardBox : AppManager.Instance.RewardBoxDataList.getByID(ReplayRewardBoxID);
    }
}

/// <summary>What a retry costs after a lost segment.</summary>
public partial class StorylineRetryCosts : Serializable<StorylineRetryCosts>
{
    [XmlElement("StorylineRetryCost")] public StorylineRetryCost[] Items { get; set => field = value ?? []; } = [];

    public int GetMaxSegments() => Items.Select(row => row.SegmentsRemainingProxy).DefaultIfEmpty().Max();

    /// <summary>In gold. Beyond the last row its price stays.</summary>
    public int GetCostBySegmentsRemaining(int segmentsRemaining) => Row(Math.Min(segmentsRemaining, GetMaxSegments()))?.HardCurrencyPriceProxy ?? 0;

    public bool AllowCVAForSegment(int segmentsRemaining) => Row(segmentsRemaining)?.AllowCVA ?? false;

    StorylineRetryCost? Row(int segmentsRemaining) => Array.Find(Items, row => row.SegmentsRemainingProxy == segmentsRemaining);
}

public partial class StorylineRetryCost : Serializable<StorylineRetryCost>
{
    [XmlIgnore] public SecureInt? SegmentsRemaining { get; set; }
    [XmlAttribute("SegmentsRemaining")]
    public int SegmentsRemainingProxy { get => SegmentsRemaining; set => SegmentsRemaining = new SecureInt(value) { Description = "StorylineRetryCost.SegmentsRemaining" }; }

    [XmlIgnore] public SecureInt? HardCurrencyPrice { get; set; }
    [XmlAttribute("HardCurrencyPrice")]
    public int HardCurrencyPriceProxy { get => HardCurrencyPrice; set => HardCurrencyPrice = new SecureInt(value) { Description = "StorylineRetryCost.HardCurrencyPrice" }; }

    [XmlAttribute] public bool AllowCVA { get; set; }
}

/// <summary>How often storylines may be won, and what a reset costs.</summary>
public partial class StorylineWinLimitConfig : Serializable<StorylineWinLimitConfig>
{
    [XmlIgnore] public SecureInt? CampaignStorylineReplayWinLimitPerDay { get; set; }
    [XmlAttribute("CampaignStorylineReplayWinLimitPerDay")]
    public int CampaignStorylineReplayWinLimitPerDayProxy { get => CampaignStorylineReplayWinLimitPerDay; set => CampaignStorylineReplayWinLimitPerDay = Label(value, nameof(CampaignStorylineReplayWinLimitPerDay)); }

    [XmlIgnore] public SecureInt? DailyCyclicalChapterAttemptsLimitPerDay { get; set; }
    [XmlAttribute("DailyCyclicalChapterAttemptsLimitPerDay")]
    public int DailyCyclicalChapterAttemptsLimitPerDayProxy { get => DailyCyclicalChapterAttemptsLimitPerDay; set => DailyCyclicalChapterAttemptsLimitPerDay = Label(value, nameof(DailyCyclicalChapterAttemptsLimitPerDay)); }

    [XmlIgnore] public SecureInt? LimitedTimeStorylineWinLimitDaily { get; set; }
    [XmlAttribute("LimitedTimeStorylineWinLimitDaily")]
    public int LimitedTimeStorylineWinLimitDailyProxy { get => LimitedTimeStorylineWinLimitDaily; set => LimitedTimeStorylineWinLimitDaily = Label(value, nameof(LimitedTimeStorylineWinLimitDaily)); }

    [XmlIgnore] public SecureInt? HCCostToResetCampaignWins { get; set; }
    [XmlAttribute("HCCostToResetCampaignWins")]
    public int HCCostToResetCampaignWinsProxy { get => HCCostToResetCampaignWins; set => HCCostToResetCampaignWins = Label(value, nameof(HCCostToResetCampaignWins)); }

    [XmlIgnore] public SecureInt? HCCostToResetLimitedTimeWins { get; set; }
    [XmlAttribute("HCCostToResetLimitedTimeWins")]
    public int HCCostToResetLimitedTimeWinsProxy { get => HCCostToResetLimitedTimeWins; set => HCCostToResetLimitedTimeWins = Label(value, nameof(HCCostToResetLimitedTimeWins)); }

    [XmlIgnore] public SecureInt? DailyCyclicalCooldownTimeInMinutes { get; set; }
    [XmlAttribute("DailyCyclicalCooldownTimeInMinutes")]
    public int DailyCyclicalCooldownTimeInMinutesProxy { get => DailyCyclicalCooldownTimeInMinutes; set => DailyCyclicalCooldownTimeInMinutes = Label(value, nameof(DailyCyclicalCooldownTimeInMinutes)); }

    private static SecureInt Label(int value, string name) => new(value) { Description = "StorylineWinLimitConfig." + name };
}

public partial class ChampionshipMultipliers : Serializable<ChampionshipMultipliers>
{
    [XmlElement("ChampionshipMultiplier")] public List<ChampionshipMultiplier> Multipliers { get; set; } = [];

    public SecureFloat GetMultiplierForChampionship(string? championship) =>
        string.IsNullOrEmpty(championship) ? 1f : Multipliers.Find(entry => entry.Championship == championship)?.Multiplier ?? 1f;
}

public partial class ChampionshipMultiplier : Serializable<ChampionshipMultiplier>
{
    [XmlIgnore] public SecureString? Championship { get; set; }
    [XmlAttribute("Championship")] public string? ChampionshipProxy { get => Championship; set => Championship = value; }

    [XmlIgnore] public SecureFloat? Multiplier { get; set; }
    [XmlAttribute("Multiplier")] public float MultiplierProxy { get => Multiplier; set => Multiplier = value; }
}
