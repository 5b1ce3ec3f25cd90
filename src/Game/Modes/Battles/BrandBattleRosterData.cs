using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The five superstars that a user sends into a brand battle.</summary>
public partial class BrandBattleRosterData : Serializable<BrandBattleRosterData>
{
    public BrandBattleRosterData() { }

    public BrandBattleRosterData(BrandBattleRosterData other)
    {
        BrandBattleSuperstar1 = other.BrandBattleSuperstar1;
        TagTeamMember1 = other.TagTeamMember1;
        TagTeamMember2 = other.TagTeamMember2;
        BrandBattleFemaleSuperstar1 = other.BrandBattleFemaleSuperstar1;
        BrandBattleFemaleSuperstar2 = other.BrandBattleFemaleSuperstar2;
    }

    public RosterPlayer? BrandBattleSuperstar1 { get; set; }
    public RosterPlayer? TagTeamMember1 { get; set; }
    public RosterPlayer? TagTeamMember2 { get; set; }
    public RosterPlayer? BrandBattleFemaleSuperstar1 { get; set; }
    public RosterPlayer? BrandBattleFemaleSuperstar2 { get; set; }
}

/// <summary>The boosts on offer; brand battle and tower run have a list each.</summary>
public partial class BrandBattleBoosts : Serializable<BrandBattleBoosts>
{
    [XmlElement("BrandBattleBoost")] public List<BrandBattleBoost> Boosts { get; set; } = [];

    public BrandBattleBoost? GetByID(string strID) => Boosts.Find(boost => boost.ID == strID);
}

public partial class BrandBattleBoost : Serializable<BrandBattleBoost>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public string? CurrencyType { get; set; }

    [XmlIgnore] public SecureInt? Price { get; set; }
    [XmlAttribute("Price")] public int PriceProxy { get => Price; set => Price = new SecureInt(value) { Description = "BrandBattleBoost.Internal_Price" }; }

    [XmlIgnore] public SecureInt? PctImprovement { get; set; }
    [XmlAttribute("PctImprovement")] public int PctImprovementProxy { get => PctImprovement; set => PctImprovement = new SecureInt(value) { Description = "BrandBattleBoost.Internal_PctImprovement" }; }

    [XmlAttribute] public bool Active { get; set; }
    [XmlAttribute] public bool CanAcquireViaCVA { get; set; }
}
