using System.Xml.Serialization;

namespace Korvanta.Ui;

/// <summary>The user level at which each feature opens. A missing one is open from the start.</summary>
public sealed partial class NewUserLockingData : Serializable<NewUserLockingData>
{
    [XmlIgnore] public SecureInt? DailyStorylinesMinLevel { get; set; }
    [XmlAttribute("DailyStorylinesMinLevel")]
    public int DailyStorylinesMinLevelProxy
    {
        get => DailyStorylinesMinLevel;
        set => DailyStorylinesMinLevel = new(value) { Description = "NewUserLockingData.DailyStorylinesMinLevel" };
    }

    [XmlIgnore] public SecureInt? LimitedTimeStorylinesMinLevel { get; set; }
    [XmlAttribute("LimitedTimeStorylinesMinLevel")]
    public int LimitedTimeStorylinesMinLevelProxy
    {
        get => LimitedTimeStorylinesMinLevel;
        set => LimitedTimeStorylinesMinLevel = new(value) { Description = "NewUserLockingData.LimitedTimeStorylinesMinLevel" };
    }

    [XmlIgnore] public SecureInt? BattlesMinLevel { get; set; }
    [XmlAttribute("BattlesMinLevel")]
    public int BattlesMinLevelProxy
    {
        get => BattlesMinLevel;
        set => BattlesMinLevel = new(value) { Description = "NewUserLockingData.BrandBattlesMinLeve" };
    }

    [XmlIgnore] public SecureInt? ClubsMinLevel { get; set; }
    [XmlAttribute("ClubsMinLevel")]
    public int ClubsMinLevelProxy
    {
        get => ClubsMinLevel;
        set => ClubsMinLevel = new(value) { Description = "NewUserLockingData.ClubsMinLevel" };
    }

    [XmlIgnore] public SecureInt? DailyStoreMinLevel { get; set; }
    [XmlAttribute("DailyStoreMinLevel")]
    public int DailyStoreMinLevelProxy
    {
        get => DailyStoreMinLevel;
        set => DailyStoreMinLevel = new(value) { Description = "NewUserLockingData.DailyStoreMinLevel" };
    }

    [XmlIgnore] public SecureInt? StyleBonusMinLevel { get; set; }
    [XmlAttribute("StyleBonusMinLevel")]
    public int StyleBonusMinLevelProxy
    {
        get => StyleBonusMinLevel;
        set => StyleBonusMinLevel = new(value) { Description = "NewUserLockingData.StyleBonusMinLevel" };
    }

    [XmlIgnore] public SecureInt? GearMinLevel { get; set; }
    [XmlAttribute("GearMinLevel")]
    public int GearMinLevelProxy
    {
        get => GearMinLevel;
        set => GearMinLevel = new(value) { Description = "NewUserLockingData.GearMinLevel" };
    }

    [XmlIgnore] public SecureInt? DailyObjectiveMinLevel { get; set; }
    [XmlAttribute("DailyObjectiveMinLevel")]
    public int DailyObjectiveLevelProxy
    {
        get => DailyObjectiveMinLevel;
        set => DailyObjectiveMinLevel = new(value) { Description = "NewUserLockingData.DailyObjectiveLevel" };
    }

    [XmlIgnore] public SecureInt? AchievementsMinLevel { get; set; }
    [XmlAttribute("AchievementsMinLevel")]
    public int AchievementsMinLevelProxy
    {
        get => AchievementsMinLevel;
        set => AchievementsMinLevel = new(value) { Description = "NewUserLockingData.AchievementsMinLevel" };
    }

    [XmlIgnore] public SecureInt? TrainersMinLevel { get; set; }
    [XmlAttribute("TrainersMinLevel")]
    public int TrainersMinLevelProxy
    {
        get => TrainersMinLevel;
        set => TrainersMinLevel = new(value) { Description = "NewUserLockingData.TrainersMinLevel" };
    }

    [XmlIgnore] public SecureInt? StorylineRetryMinLevel { get; set; }
    [XmlAttribute("StorylineRetryMinLevel")]
    public int StorylineRetryMinLevelProxy
    {
        get => StorylineRetryMinLevel;
        set => StorylineRetryMinLevel = new(value) { Description = "NewUserLockingData.StorylineRetryMinLevel" };
    }

    [XmlIgnore] public SecureInt? BigMovesBeforeFullyChargedMinLevel { get; set; }
    [XmlAttribute("BigMovesBeforeFullyChargedMinLevel")]
    public int BigMovesBeforeFullyChargedMinLevelProxy
    {
        get => BigMovesBeforeFullyChargedMinLevel;
        set => BigMovesBeforeFullyChargedMinLevel = new(value) { Description = "NewUserLockingData.BigMovesBeforeFullyChargedMinLevel" };
    }

    [XmlIgnore] public SecureInt? BuyDraftPickAgainMinLevel { get; set; }
    [XmlAttribute("BuyDraftPickAgainMinLevel")]
    public int BuyDraftPickAgainMinLevelProxy
    {
        get => BuyDraftPickAgainMinLevel;
        set => BuyDraftPickAgainMinLevel = new(value) { Description = "NewUserLockingData.BuyDraftPickAgainMinLevel" };
    }

    [XmlIgnore] public SecureInt? TieredSpenderEventMinLevel { get; set; }
    [XmlAttribute("TieredSpenderEventMinLevel")]
    public int TieredSpenderEventMinLevelProxy
    {
        get => TieredSpenderEventMinLevel;
        set => TieredSpenderEventMinLevel = new(value) { Description = "NewUserLockingData.TieredSpenderEventMinLevel" };
    }

    [XmlIgnore] public SecureInt? UnlockTowerSuperstarsMinLevel { get; set; }
    [XmlAttribute("UnlockTowerSuperstarsMinLevel")]
    public int UnlockTowerSuperstarsMinLevelProxy
    {
        get => UnlockTowerSuperstarsMinLevel;
        set => UnlockTowerSuperstarsMinLevel = new(value) { Description = "NewUserLockingData.UnlockTowerSuperstarsMinLevel" };
    }

    [XmlIgnore] public SecureInt? PVPBattlesMinLevel { get; set; }
    [XmlAttribute("PVPBattlesMinLevel")]
    public int PVPBattlesMinLevelProxy
    {
        get => PVPBattlesMinLevel;
        set => PVPBattlesMinLevel = new(value) { Description = "NewUserLockingData.PVPBattlesMinLevel" };
    }

    [XmlIgnore] public SecureInt? PermanentStorylinesMinLevel { get; set; }
    [XmlAttribute("PermanentStorylinesMinLevel")]
    public int PermanentStorylinesMinLevelProxy
    {
        get => PermanentStorylinesMinLevel;
        set => PermanentStorylinesMinLevel = new(value) { Description = "NewUserLockingData.PermanentStorylinesMinLevel" };
    }
}
