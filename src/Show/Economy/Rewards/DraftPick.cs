using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>All draft picks.</summary>
public partial class DraftPicks : Serializable<DraftPicks>
{
    [XmlElement("DraftPick")] public DraftPick[] Items { get; set => field = value ?? []; } = [];

    public DraftPick? FindByID(string? id) => Array.Find(Items, pick => pick.ID == id);

    public DraftPick? GetBySortIndex(int index) => Array.Find(Items, pick => pick.SortIndex == index);
}

/// <summary>An award that opens into one superstar.</summary>
public partial class DraftPick : Serializable<DraftPick>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlAttribute] public bool Active { get; set; }
    [XmlIgnore] public SecureInt MinLegalDivisionRank { get; set; } = new();
    [XmlAttribute("MinLegalDivisionRank")] public int MinLegalDivisionRankProxy { get => MinLegalDivisionRank; set => MinLegalDivisionRank = value; }
    [XmlIgnore] public SecureInt MaxLegalDivisionRank { get; set; } = new();
    [XmlAttribute("MaxLegalDivisionRank")] public int MaxLegalDivisionRankProxy { get => MaxLegalDivisionRank; set => MaxLegalDivisionRank = value; }
    [XmlAttribute] public int SortIndex { get; set; }
    [XmlAttribute] public string Name { get; set; } = "";
    [XmlAttribute] public string Abbreviation { get; set; } = "";
    [XmlAttribute] public string Description { get; set; } = "";
    [XmlAttribute] public string Icon { get; set; } = "";
    [XmlAttribute] public bool Premium { get; set; }
    [XmlElement("OverrideSet")] public OverrideSet[] OverrideSet { get; set => field = value ?? []; } = [];
    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency[] CurrencyPriceObjects { get; set => field = value ?? []; } = [];
    [XmlIgnore] public DateTime StartDate { get; set; }
    [XmlAttribute("StartDate")] public string StartDateProxy { get => DateText.Write(StartDate); set => StartDate = DateText.Read(value, StartDate); }
    [XmlIgnore] public DateTime EndDate { get; set; }
    [XmlAttribute("EndDate")] public string EndDateProxy { get => DateText.Write(EndDate); set => EndDate = DateText.Read(value, EndDate); }

    /// <summary>Purchases allowed a day; 0 is no limit.</summary>
    [XmlIgnore] public SecureInt PurchaseLimit { get; set; } = new();
    [XmlAttribute("PurchaseLimit")] public int PurchaseLimitProxy { get => PurchaseLimit; set => PurchaseLimit = value; }

    /// <summary>Purchases allowed ever; 0 is no limit.</summary>
    [XmlIgnore] public SecureInt LifetimePurchaseLimit { get; set; } = new();
    [XmlAttribute("LifetimePurchaseLimit")] public int LifetimePurchaseLimitProxy { get => LifetimePurchaseLimit; set => LifetimePurchaseLimit = value; }
    [XmlAttribute] public bool LimitedTimeFlag { get; set; }
    [XmlIgnore] public SecureString? TeamFilter { get; set; }
    [XmlAttribute("TeamFilter")] public string? TeamFilterProxy { get => TeamFilter; set => TeamFilter = value; }
    [XmlIgnore] public SecureString? RealLifeTeamPlayerRestriction { get; set; }
    [XmlAttribute("RealLifeTeamPlayerRestriction")]
    public string? RealLifeTeamPlayerRestrictionProxy { get => RealLifeTeamPlayerRestriction; set => RealLifeTeamPlayerRestriction = value; }
    [XmlArray, XmlArrayItem("string")] public List<string>? securityKeys { get; set; }
    [XmlIgnore] public bool bSortedOverrideSets { get; set; }

    public bool IsPremium => Premium;

    public List<PriceObjectCurrency> GetCurrencyPriceObjects() => [.. CurrencyPriceObjects];

    public TransactionDefinition GetTransactionDefinition() => new(GetCurrencyPriceObjects());
}

/// <summary>The superstars that a pick can yield during a span of days.</summary>
public partial class OverrideSet : Serializable<OverrideSet>
{
    [XmlIgnore] public DateTime StartDate { get; set; }
    [XmlAttribute("StartDate")] public string StartDateProxy { get => DateText.Write(StartDate); set => StartDate = DateText.Read(value, StartDate); }
    [XmlIgnore] public DateTime EndDate { get; set; }
    [XmlAttribute("EndDate")] public string EndDateProxy { get => DateText.Write(EndDate); set => EndDate = DateText.Read(value, EndDate); }
    [XmlIgnore] public SecureFloat ProbabilityStandard { get; set; } = new();
    [XmlAttribute("ProbabilityStandard")] public float ProbabilityStandardProxy { get => ProbabilityStandard; set => ProbabilityStandard = value; }
    [XmlIgnore] public SecureFloat ProbabilitySpender { get; set; } = new();
    [XmlAttribute("ProbabilitySpender")] public float ProbabilitySpenderProxy { get => ProbabilitySpender; set => ProbabilitySpender = value; }
    [XmlElement("OverridePlayer")] public OverridePlayer[] OverridePlayer { get; set => field = value ?? []; } = [];
}

/// <summary>One superstar of a set, with its weights.</summary>
public partial class OverridePlayer : Serializable<OverridePlayer>
{
    [XmlIgnore] public SecureString? PlayerID { get; set; }
    [XmlAttribute("PlayerID")] public string? PlayerIDProxy { get => PlayerID; set => PlayerID = value; }
    [XmlIgnore] public SecureFloat ProbabilityStandard { get; set; } = new();
    [XmlAttribute("ProbabilityStandard")] public float ProbabilityStandardProxy { get => ProbabilityStandard; set => ProbabilityStandard = value; }
    [XmlIgnore] public SecureFloat ProbabilitySpender { get; set; } = new();
    [XmlAttribute("ProbabilitySpender")] public float ProbabilitySpenderProxy { get => ProbabilitySpender; set => ProbabilitySpender = value; }
}
