using System.Xml.Serialization;

namespace Korvanta.Modes.Battles;

/// <summary>Floors, restrictions, opponents and prices of the tower.</summary>
public partial class TowerBattleSettingsData : Serializable<TowerBattleSettingsData>
{
    public TowerBattleListOfRestrictionLists TowerBattleListOfRestrictionLists { get; set; } = new();
    public TowerBattleLevels TowerBattleLevels { get; set; } = new();
    public TowerBattleBackupTeams TowerBattleBackupTeams { get; set; } = new();
    public TowerBattleMatchingLevels TowerBattleMatchingLevels { get; set; } = new();
    public TowerBattleStartCosts TowerBattleStartCosts { get; set; } = new();
    [XmlElement] public TowerBattleLevelWinPointsInfo[] TowerBattleLevelWinPointsInfo { get; set => field = value ?? []; } = [];
    public TowerBattleUnlockSuperstarCosts TowerBattleUnlockSuperstarCosts { get; set; } = new();
}
