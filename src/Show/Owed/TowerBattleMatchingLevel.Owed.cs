namespace Korvanta.Modes.Battles;

public partial class TowerBattleMatchingLevel
{
    public string? GetID() => ID;
}
