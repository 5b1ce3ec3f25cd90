using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The price of freeing a locked-out superstar whose rating lies in the range.</summary>
public class TowerBattleUnlockSuperstarCost
{
    [XmlIgnore] public SecureInt? MinRating { get; set; }
    [XmlAttribute("MinRating")] public int MinRatingProxy { get => MinRating; set => MinRating = value; }

    [XmlIgnore] public SecureInt? MaxRating { get; set; }
    [XmlAttribute("MaxRating")] public int MaxRatingProxy { get => MaxRating; set => MaxRating = value; }

    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }
}
