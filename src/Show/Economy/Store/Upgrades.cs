using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>Lasting improvements of the user's show.</summary>
public partial class Upgrades : Serializable<Upgrades>
{
    [XmlElement("Upgrade")] public Upgrade[] Items { get; set => field = value ?? []; } = [];

    public Upgrade? GetByCategory(EUpgradeCategory category) => Array.Find(Items, upgrade => upgrade.Category == category);

    public Upgrade? GetBySortIndex(int index) => Array.Find(Items, upgrade => upgrade.SortIndex == index);
}

public partial class Upgrade : Serializable<Upgrade>
{
    [XmlAttribute] public int SortIndex { get; set; }
    [XmlAttribute] public EUpgradeCategory Category { get; set; }

    /// <summary>"Offense" or "Defense".</summary>
    [XmlAttribute] public string MenuSection { get; set; } = "";
    [XmlAttribute] public string Name { get; set; } = "";
    [XmlAttribute] public string Description { get; set; } = "";
    [XmlAttribute] public float PctImprovementPerLevel { get; set; }
    [XmlAttribute] public string ImprovementDescription { get; set; } = "";
}

public enum EUpgradeCategory { Trainer }
