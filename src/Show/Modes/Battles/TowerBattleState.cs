namespace Korvanta.Modes.Battles;

/// <summary>How far a tower run has come: an id that the run compares by value.</summary>
public static class TowerBattleState
{
    public static readonly SecureString Invalid = "Invalid";
    public static readonly SecureString ChoosingRoster = "ChoosingRoster";
    public static readonly SecureString PlayingMatches = "PlayingMatches";
    public static readonly SecureString CollectingReward = "CollectingReward";
}
