namespace Korvanta.Analytics;

/// <summary>What the game tells about how it is played.</summary>
public static partial class GameAnalytics
{
    public static void ReportPlayerUnlocked(RosterPlayer rosterPlayer, int iShards) { }
}
