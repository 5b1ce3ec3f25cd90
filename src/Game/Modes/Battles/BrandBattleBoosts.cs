using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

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
