using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The price of freeing a locked-out superstar whose rating lies in the range.</summary>
public partial class TowerBattleUnlockSuperstarCost
{
    [Stored] public SecureInt? MinRating { get; set; }

    [Stored] public SecureInt? MaxRating { get; set; }

    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }
}
