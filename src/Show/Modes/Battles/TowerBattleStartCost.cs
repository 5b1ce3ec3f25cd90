using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The price of a run after so many runs on the same day.</summary>
public class TowerBattleStartCost
{
    [XmlIgnore] public SecureInt? GamesPlayed { get; set; }
    [XmlAttribute("GamesPlayed")] public int GamesPlayedProxy { get => GamesPlayed; set => GamesPlayed = value; }

    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }
}
