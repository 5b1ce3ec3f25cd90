using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>What the user has done today towards the objectives.</summary>
public partial class DailyObjectiveUserData : Serializable<DailyObjectiveUserData>
{
    [XmlIgnore] public SecureInt PermanentStorylinesCompleted { get; set; } = new();
    [XmlAttribute("PermanentStorylinesCompleted")]
    public int PermanentStorylinesCompletedProxy
    {
        get => PermanentStorylinesCompleted;
        set => PermanentStorylinesCompleted = new(value) { Description = "DailyObjectiveUserData.PermanentStorylinesCompleted" };
    }
    [XmlIgnore] public SecureInt DailyStorylinesCompleted { get; set; } = new();
    [XmlAttribute("DailyStorylinesCompleted")]
    public int DailyStorylinesCompletedProxy
    {
        get => DailyStorylinesCompleted;
        set => DailyStorylinesCompleted = new(value) { Description = "DailyObjectiveUserData.DailyStorylinesCompleted" };
    }
    [XmlIgnore] public SecureInt AnyStorylinesCompleted { get; set; } = new();
    [XmlAttribute("AnyStorylinesCompleted")]
    public int AnyStorylinesCompletedProxy
    {
        get => AnyStorylinesCompleted;
        set => AnyStorylinesCompleted = new(value) { Description = "DailyObjectiveUserData.AnyStorylinesCompleted" };
    }
    [XmlIgnore] public SecureInt BrandBattleWins { get; set; } = new();
    [XmlAttribute("BrandBattleWins")]
    public int BrandBattleWinsProxy { get => BrandBattleWins; set => BrandBattleWins = new(value) { Description = "DailyObjectiveUserData.BrandBattleWins" }; }
    [XmlIgnore] public SecureInt SuperstarsLeveledUp { get; set; } = new();
    [XmlAttribute("SuperstarsLeveledUp")]
    public int SuperstarsLeveledUpProxy
    {
        get => SuperstarsLeveledUp;
        set => SuperstarsLeveledUp = new(value) { Description = "DailyObjectiveUserData.SuperstarsLeveledUp" };
    }
    [XmlIgnore] public SecureInt RewardBoxesPurchased { get; set; } = new();
    [XmlAttribute("RewardBoxesPurchased")]
    public int RewardBoxesPurchasedProxy
    {
        get => RewardBoxesPurchased;
        set => RewardBoxesPurchased = new(value) { Description = "DailyObjectiveUserData.RewardBoxesPurchased" };
    }
    [XmlIgnore] public SecureInt DailyStoreBoxesPurchased { get; set; } = new();
    [XmlAttribute("DailyStoreBoxesPurchased")]
    public int DailyStoreBoxesPurchasedProxy
    {
        get => DailyStoreBoxesPurchased;
        set => DailyStoreBoxesPurchased = new(value) { Description = "DailyObjectiveUserData.DailyStoreBoxesPurchased" };
    }
    [XmlIgnore] public SecureInt MatchesWon { get; set; } = new();
    [XmlAttribute("MatchesWon")]
    public int MatchesWonProxy { get => MatchesWon; set => MatchesWon = new(value) { Description = "DailyObjectiveUserData.MatchesWon" }; }
    [XmlIgnore] public SecureInt PvPMatchesCompleted { get; set; } = new();
    [XmlAttribute("PvPMatchesCompleted")]
    public int PvPMatchesCompletedProxy
    {
        get => PvPMatchesCompleted;
        set => PvPMatchesCompleted = new(value) { Description = "DailyObjectiveUserData.PvPMatchesCompleted" };
    }
    [XmlIgnore] public SecureInt TowerBattleLevelsCompleted { get; set; } = new();
    [XmlAttribute("TowerBattleLevelsCompleted")]
    public int TowerBattleLevelsCompletedProxy
    {
        get => TowerBattleLevelsCompleted;
        set => TowerBattleLevelsCompleted = new(value) { Description = "DailyObjectiveUserData.TowerBattleLevelsCompleted" };
    }
    [XmlIgnore] public SecureInt GearEquipped { get; set; } = new();
    [XmlAttribute("GearEquipped")]
    public int GearEquippedProxy { get => GearEquipped; set => GearEquipped = new(value) { Description = "DailyObjectiveUserData.GearEquipped" }; }

    /// <summary>When a counter last rose; its day is the day of the counters.</summary>
    [XmlAttribute] public DateTime LastDailyObjectiveCompleted { get; set; }
    [XmlIgnore] public SecureInt DailyObjectivesCompleted { get; set; } = new();
    [XmlAttribute("DailyObjectivesCompleted")]
    public int DailyObjectivesCompletedProxy
    {
        get => DailyObjectivesCompleted;
        set => DailyObjectivesCompleted = new(value) { Description = "DailyObjectiveUserData.DailyObjectivesCompleted" };
    }
    [XmlIgnore] public SecureInt VideosWatchedRightNow { get; set; } = new();
    [XmlAttribute("VideosWatchedRightNow")]
    public int VideosWatchedRightNowProxy
    {
        get => VideosWatchedRightNow;
        set => VideosWatchedRightNow = new(value) { Description = "DailyObjectiveUserData.VideosWatchedRightNow" };
    }
    [XmlIgnore] public SecureInt ViewOffersPageRightNow { get; set; } = new();
    [XmlAttribute("ViewOffersPageRightNow")]
    public int ViewOffersPageRightNowProxy
    {
        get => ViewOffersPageRightNow;
        set => ViewOffersPageRightNow = new(value) { Description = "DailyObjectiveUserData.ViewOffersPageRightNow" };
    }

    /// <summary>The types, not the ids, of the objectives whose reward was collected.</summary>
    [XmlElement("CompletedObjectives")] public List<SecureString> CompletedObjectives { get; set; } = [];
    [XmlElement("PlayersLeveled")] public List<SecureString> PlayersLeveled { get; set; } = [];
    [XmlElement("CurrentObjectives")] public List<SecureString> CurrentObjectives { get; set; } = [];
}
