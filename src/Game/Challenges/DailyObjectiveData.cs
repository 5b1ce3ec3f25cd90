using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>Every objective that a day can offer.</summary>
[XmlType("DailyObjectives")]
public partial class DailyObjectiveData : Serializable<DailyObjectiveData>
{
    [XmlElement("Objective")] public Objective[] Items { get; set => field = value ?? []; } = [];

    public Objective? FindByID(SecureString? id) => Array.Find(Items, objective => objective.ID == (string?)id);
}

/// <summary>A small task of the day and the boxes it pays.</summary>
public partial class Objective : Serializable<Objective>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureString? Type { get; set; }
    [XmlAttribute("Type")] public string? TypeProxy { get => Type; set => Type = value; }
    [XmlAttribute("Name")] public string NameProxy { get; set; } = "";
    public string Name => Tevlin.Localization.GetString(NameProxy);
    [XmlAttribute("Description")] public string DescriptionProxy { get; set; } = "";
    public string Description => Tevlin.Localization.GetString(DescriptionProxy);
    [XmlIgnore] public SecureInt CompleteCount { get; set; } = new();
    [XmlAttribute("CompleteCount")] public int CompleteCountProxy { get => CompleteCount; set => CompleteCount = new(value) { Description = "Objective.CompleteCount" }; }
    [XmlAttribute] public bool Active { get; set; }
    [XmlIgnore] public DateTime StartDate { get; set; }
    [XmlAttribute("StartDate")] public string StartDateProxy { get => DateText.Write(StartDate); set => StartDate = DateText.Read(value, StartDate); }
    [XmlIgnore] public DateTime EndDate { get; set; }
    [XmlAttribute("EndDate")] public string EndDateProxy { get => DateText.Write(EndDate); set => EndDate = DateText.Read(value, EndDate); }
    [XmlAttribute] public int MinLevel { get; set; }
    [XmlAttribute] public int MaxLevel { get; set; }
    [XmlIgnore] public SecureString? GoButtonMenuLink { get; set; }
    [XmlAttribute("GoButtonMenuLink")] public string? GoButtonMenuLinkProxy { get => GoButtonMenuLink; set => GoButtonMenuLink = value; }
    [XmlAttribute] public bool CountTowardCompleteAll { get; set; }
    [XmlElement("ObjectiveRewardBox")] public ObjectiveRewardBox[] ObjectiveRewardBoxes { get; set => field = value ?? []; } = [];
}

public partial class ObjectiveRewardBox : Serializable<ObjectiveRewardBox>
{
    [XmlIgnore] public SecureString? RewardBoxID { get; set; }
    [XmlAttribute("RewardBoxID")] public string? RewardBoxIDProxy { get => RewardBoxID; set => RewardBoxID = value; }
}

/// <summary>What an objective counts.</summary>
public static class EObjectiveType
{
    public static readonly SecureString PermanentStoryline = "PermanentStoryline";
    public static readonly SecureString DailyStoryline = "DailyStoryline";
    public static readonly SecureString TrainSuperstar = "TrainSuperstar";
    public static readonly SecureString RewardBox = "RewardBox";
    public static readonly SecureString MatchesWon = "MatchesWon";
    public static readonly SecureString GearEquipped = "GearEquipped";
    public static readonly SecureString DailyStore = "DailyStore";
    public static readonly SecureString DailyObjectivesCompleted = "DailyObjectivesCompleted";
    public static readonly SecureString AnyStoryline = "AnyStoryline";
    public static readonly SecureString BrandBattle = "BrandBattle";
    public static readonly SecureString PvPMatchesCompleted = "PvPMatchesCompleted";
    public static readonly SecureString TowerBattleLevelsCompleted = "TowerBattleLevelsCompleted";
    public static readonly SecureString WatchAVideoRightNow = "WatchAVideoRightNow";
    public static readonly SecureString ViewOffers = "ViewOffers";
}
