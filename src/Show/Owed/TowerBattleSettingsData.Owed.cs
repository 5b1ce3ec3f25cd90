namespace Korvanta.Modes.Battles;

public partial class TowerBattleSettingsData
{
    public TowerBattleRestrictionList? GetRestrictionListForIndex(int index) =>
        TowerBattleListOfRestrictionLists?.TowerBattleRestrictionList is { Length: > 0 } lists ? lists[Math.Max(0, index) % lists.Length] : null;
}
