namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportPlayerLevelsUp(RosterPlayer player, int iLevelsGained, List<RewardData>? trainingCost) { }
    public static void ReportPlayerStarsUp(RosterPlayer player, bool unlocked) { }
    public static void ReportPlayerUnlocked(RosterPlayer player, int iShardsGained) { }
    public static void ReportProgressionLevelUp() { }
    public static void ReportViewedUnownedSuperstar(string? superstarName) { }
    public static void ReportGearFusionOccurred(string? formulaId, string? wrestlerId) { }

    /// <summary>Locking tells nobody anything.</summary>
    public static void ReportPlayerLocked(PlayerData? player, bool locked, int lockedTotal) { }
}
