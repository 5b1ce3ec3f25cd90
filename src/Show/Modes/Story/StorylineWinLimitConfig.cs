using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>How often storylines may be won, and what a reset costs.</summary>
public partial class StorylineWinLimitConfig : Serializable<StorylineWinLimitConfig>
{
    [XmlIgnore] public SecureInt? CampaignStorylineReplayWinLimitPerDay { get; set; }
    [XmlAttribute("CampaignStorylineReplayWinLimitPerDay")]
    public int CampaignStorylineReplayWinLimitPerDayProxy
    {
        get => CampaignStorylineReplayWinLimitPerDay;
        set => CampaignStorylineReplayWinLimitPerDay = Label(value, nameof(CampaignStorylineReplayWinLimitPerDay));
    }

    [XmlIgnore] public SecureInt? DailyCyclicalChapterAttemptsLimitPerDay { get; set; }
    [XmlAttribute("DailyCyclicalChapterAttemptsLimitPerDay")]
    public int DailyCyclicalChapterAttemptsLimitPerDayProxy
    {
        get => DailyCyclicalChapterAttemptsLimitPerDay;
        set => DailyCyclicalChapterAttemptsLimitPerDay = Label(value, nameof(DailyCyclicalChapterAttemptsLimitPerDay));
    }

    [XmlIgnore] public SecureInt? LimitedTimeStorylineWinLimitDaily { get; set; }
    [XmlAttribute("LimitedTimeStorylineWinLimitDaily")]
    public int LimitedTimeStorylineWinLimitDailyProxy
    {
        get => LimitedTimeStorylineWinLimitDaily;
        set => LimitedTimeStorylineWinLimitDaily = Label(value, nameof(LimitedTimeStorylineWinLimitDaily));
    }

    [XmlIgnore] public SecureInt? HCCostToResetCampaignWins { get; set; }
    [XmlAttribute("HCCostToResetCampaignWins")]
    public int HCCostToResetCampaignWinsProxy
    {
        get => HCCostToResetCampaignWins;
        set => HCCostToResetCampaignWins = Label(value, nameof(HCCostToResetCampaignWins));
    }

    [XmlIgnore] public SecureInt? HCCostToResetLimitedTimeWins { get; set; }
    [XmlAttribute("HCCostToResetLimitedTimeWins")]
    public int HCCostToResetLimitedTimeWinsProxy
    {
        get => HCCostToResetLimitedTimeWins;
        set => HCCostToResetLimitedTimeWins = Label(value, nameof(HCCostToResetLimitedTimeWins));
    }

    [XmlIgnore] public SecureInt? DailyCyclicalCooldownTimeInMinutes { get; set; }
    [XmlAttribute("DailyCyclicalCooldownTimeInMinutes")]
    public int DailyCyclicalCooldownTimeInMinutesProxy
    {
        get => DailyCyclicalCooldownTimeInMinutes;
        set => DailyCyclicalCooldownTimeInMinutes = Label(value, nameof(DailyCyclicalCooldownTimeInMinutes));
    }

    private static SecureInt Label(int value, string name) => new(value) { Description = "StorylineWinLimitConfig." + name };
}
