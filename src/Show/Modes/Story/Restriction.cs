using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>Which owned superstars may fill a roster slot.</summary>
public partial class Restriction : Serializable<Restriction>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }

    [XmlAttribute("DisplayName")] public string? DisplayNameProxy { get; set; }
    [XmlIgnore] public string? DisplayName => Tevlin.Localization.GetString(DisplayNameProxy!);

    [XmlAttribute] public EPlayerFaction Faction { get; set; }

    [XmlIgnore] public SecureString? Styles { get; set; }
    [XmlAttribute("Styles")] public string? StylesProxy { get => Styles; set => Styles = value; }

    [XmlAttribute] public string? Alliances { get; set; }
    [XmlAttribute] public string? VersionsOfSuperstar { get; set; }

    [XmlIgnore] public SecureInt? MinStars { get; set; }
    [XmlAttribute("MinStars")]
    public int MinStarsProxy { get => MinStars; set => MinStars = new SecureInt(value) { Description = "Restriction.MinStars" }; }

    [XmlIgnore] public SecureInt? MinLevel { get; set; }
    [XmlAttribute("MinLevel")]
    public int MinLevelProxy { get => MinLevel; set => MinLevel = new SecureInt(value) { Description = "Restriction.MinLevel" }; }

    [XmlIgnore] public SecureString? TitleHeld { get; set; }
    [XmlAttribute("TitleHeld")] public string? TitleHeldProxy { get => TitleHeld; set => TitleHeld = value; }

    [XmlIgnore] public SecureString? SpecificWrestlerID { get; set; }
    [XmlAttribute("SpecificWrestlerID")]
    public string? SpecificWrestlerIDProxy { get => SpecificWrestlerID; set => SpecificWrestlerID = value; }

    [XmlIgnore] public SecureString? DraftMaleSuperstarPackToTrigger { get; set; }
    [XmlAttribute("DraftMaleSuperstarPackToTrigger")]
    public string? DraftMaleSuperstarPackToTriggerProxy { get => DraftMaleSuperstarPackToTrigger; set => DraftMaleSuperstarPackToTrigger = value; }

    [XmlIgnore] public SecureString? DraftFemaleSuperstarPackToTrigger { get; set; }
    [XmlAttribute("DraftFemaleSuperstarPackToTrigger")]
    public string? DraftFemaleSuperstarPackToTriggerProxy { get => DraftFemaleSuperstarPackToTrigger; set => DraftFemaleSuperstarPackToTrigger = value; }

    [XmlIgnore] public SecureString? DraftTowerBattlePackToTrigger { get; set; }
    [XmlAttribute("DraftTowerBattlePackToTrigger")]
    public string? DraftTowerBattlePackToTriggerProxy { get => DraftTowerBattlePackToTrigger; set => DraftTowerBattlePackToTrigger = value; }
}
