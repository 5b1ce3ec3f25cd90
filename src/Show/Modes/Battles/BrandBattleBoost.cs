using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Makes the whole team stronger by some percent, for a price.</summary>
public class BrandBattleBoost : Serializable<BrandBattleBoost>
{
    [XmlAttribute] public string? ID { get; set; }
    [XmlAttribute] public string? CurrencyType { get; set; }

    [XmlIgnore] public SecureInt? Price { get; set; }
    [XmlAttribute("Price")] public int PriceProxy { get => Price; set => Price = new SecureInt(value) { Description = "BrandBattleBoost.Internal_Price" }; }

    [XmlIgnore] public SecureInt? PctImprovement { get; set; }
    [XmlAttribute("PctImprovement")]
    public int PctImprovementProxy
    {
        get => PctImprovement;
        set => PctImprovement = new SecureInt(value) { Description = "BrandBattleBoost.Internal_PctImprovement" };
    }

    [XmlAttribute] public bool Active { get; set; }
    [XmlAttribute] public bool CanAcquireViaCVA { get; set; }

    public float GetPctMultiplier() => 1 + PctImprovementProxy / 100f;
}
