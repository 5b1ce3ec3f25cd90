using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>The levels in their order.</summary>
public class TowerBattleLevels : Serializable<TowerBattleLevels>
{
    [XmlElement("TowerBattleLevel")] public TowerBattleLevel[] TowerBattleLevelsList { get; set => field = value ?? []; } = [];
}
