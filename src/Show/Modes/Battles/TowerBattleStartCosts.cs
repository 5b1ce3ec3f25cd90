using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The prices of a day's runs.</summary>
public class TowerBattleStartCosts : Serializable<TowerBattleStartCosts>
{
    [XmlElement("TowerBattleStartCost")] public TowerBattleStartCost[] TowerBattleStartCostList { get; set => field = value ?? []; } = [];
}
