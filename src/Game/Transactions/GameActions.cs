namespace Korvanta.GameActions;

/// <summary>Battles against other users.</summary>
public static partial class GameActions
{
    /// <summary>Saves a battle after a change.</summary>
    public static void SavePvPBattle(PvPBattleData game, Action<PvPBattleData>? callback) { }
}
