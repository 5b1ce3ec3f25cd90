using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>The daily store: four tabs, each with groups of boxes that take turns.</summary>
public partial class DailyStoreGroups : Serializable<DailyStoreGroups>
{
    public HardAndSoftCurrency HardAndSoftCurrency { get; set; } = new();
    public StorylineCash StorylineCash { get; set; } = new();
    public EventCash EventCash { get; set; } = new();
    public ClubCash ClubCash { get; set; } = new();
    public PriceMultiplierList PriceMultiplierList { get; set; } = new();
    public DailyStoreUnlockCostMultipliers DailyStoreUnlockCostMultipliers { get; set; } = new();
}

/// <summary>The groups of one tab.</summary>
public abstract class DailyStoreTab<T> : Serializable<T> where T : class
{
    [XmlElement("DailyStoreGroup")] public DailyStoreGroup[] StoreGroups { get; set => field = value ?? []; } = [];
}

/// <summary>The tab paid in gold and cash.</summary>
public partial class HardAndSoftCurrency : DailyStoreTab<HardAndSoftCurrency>;

/// <summary>The tab paid in storyline cash.</summary>
public partial class StorylineCash : DailyStoreTab<StorylineCash>;

/// <summary>The tab paid in event cash.</summary>
public partial class EventCash : DailyStoreTab<EventCash>;

/// <summary>The tab paid in club cash.</summary>
public partial class ClubCash : DailyStoreTab<ClubCash>;

/// <summary>Boxes that are on sale together for some hours.</summary>
public partial class DailyStoreGroup : Serializable<DailyStoreGroup>
{
    [XmlIgnore] public SecureString? Group { get; set; }
    [XmlAttribute("Group")] public string? GroupProxy { get => Group; set => Group = value; }

    /// <summary>Exactly "true": the group can come up. Exactly "false": users are moved off it.</summary>
    [XmlIgnore] public SecureString? Active { get; set; }
    [XmlAttribute("Active")] public string? ActiveProxy { get => Active; set => Active = value; }
    [XmlIgnore] public SecureInt DailyStoreCycleTimeInHours { get; set; } = new();
    [XmlAttribute("DailyStoreCycleTimeInHours")]
    public int DailyStoreCycleTimeInHoursProxy
    {
        get => DailyStoreCycleTimeInHours;
        set => DailyStoreCycleTimeInHours = new(value) { Description = "DailyStoreGroup.DailyStoreCycleTimeInHours" };
    }
    [XmlIgnore] public SecureInt DailyStoreRestoreEverythingHCCost { get; set; } = new();
    [XmlAttribute("DailyStoreRestoreEverythingHCCost")]
    public int DailyStoreRestoreEverythingHCCostProxy
    {
        get => DailyStoreRestoreEverythingHCCost;
        set => DailyStoreRestoreEverythingHCCost = new(value) { Description = "DailyStoreGroup.DailyStoreRestoreEverythingHCCost" };
    }
    [XmlElement("DailyStoreRewardBox")] public DailyStoreRewardBox[] DailyStoreRewardBoxes { get; set => field = value ?? []; } = [];
}

/// <summary>One box of a group.</summary>
public partial class DailyStoreRewardBox : Serializable<DailyStoreRewardBox>
{
    [XmlIgnore] public SecureString? RewardBoxID { get; set; }
    [XmlAttribute("RewardBoxID")]
    public string? RewardBoxIDProxy { get => RewardBoxID; set => RewardBoxID = new(value) { Description = "DailyStoreRewardBox.RewardBoxIDProxy" }; }
    [XmlAttribute] public bool UsePriceMultiplier { get; set; }
}

/// <summary>How much dearer a box is while it can bring a superstar that the user has not unlocked.</summary>
public partial class DailyStoreUnlockCostMultipliers : Serializable<DailyStoreUnlockCostMultipliers>
{
    [XmlIgnore] public SecureFloat DailyStoreUnlockCostCommon { get; set; } = new();
    [XmlAttribute("DailyStoreUnlockCostCommon")]
    public float DailyStoreUnlockCostCommonProxy { get => DailyStoreUnlockCostCommon; set => DailyStoreUnlockCostCommon = value; }
    [XmlIgnore] public SecureFloat DailyStoreUnlockCostUncommon { get; set; } = new();
    [XmlAttribute("DailyStoreUnlockCostUncommon")]
    public float DailyStoreUnlockCostUncommonProxy { get => DailyStoreUnlockCostUncommon; set => DailyStoreUnlockCostUncommon = value; }
    [XmlIgnore] public SecureFloat DailyStoreUnlockCostRare { get; set; } = new();
    [XmlAttribute("DailyStoreUnlockCostRare")]
    public float DailyStoreUnlockCostRareProxy { get => DailyStoreUnlockCostRare; set => DailyStoreUnlockCostRare = value; }
    [XmlIgnore] public SecureFloat DailyStoreUnlockCostUltraRare { get; set; } = new();
    [XmlAttribute("DailyStoreUnlockCostUltraRare")]
    public float DailyStoreUnlockCostUltraRareProxy { get => DailyStoreUnlockCostUltraRare; set => DailyStoreUnlockCostUltraRare = value; }
    [XmlIgnore] public SecureFloat DailyStoreUnlockCostEpic { get; set; } = new();
    [XmlAttribute("DailyStoreUnlockCostEpic")]
    public float DailyStoreUnlockCostEpicProxy { get => DailyStoreUnlockCostEpic; set => DailyStoreUnlockCostEpic = value; }
}
