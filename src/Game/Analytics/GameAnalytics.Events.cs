namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportUserWonAPrimeEventGame(UserPrimeEventData uped, int iLevel, long iWheelhousePointsJustEarned, int[]? userResults) { }
    public static void ReportUserLostAPrimeEventGame(UserPrimeEventData uped, int iLevel) { }
    public static void ReportUsersPrimeEventWinStreakExpired(UserPrimeEventData uped, int iLevel) { }
    public static void ReportUsersPrimeEventComplete(int iMostRecentRank, int iLevel) { }
    public static void ReportPrimeEventGameCompleted(GameData gameData) { }
    public static void ReportUserPlacedInPrimeEventLeaderboard() { }
    public static void ReportPrimeEventBattleBoostAwardedForCVA(string batBoostName, GameData? gameData) { }
    public static void ReportPrimeEventEnergyRefillPurchase(UserPrimeEventData uped, int iPriceInHardCurrency) { }
    public static void ReportPrimeEventEnergyRefillAwardedForCVA(UserPrimeEventData uped) { }
    public static void ReportPrimeEventRewardCollectedForPointThreshold(int iThresholdIndex, string? rewardBoxID, List<RewardData> rewardDataList) { }
    public static void ReportPrimeEventRewardCollectedAtEndOfEvent(int iRewardGrouping, string? rewardBoxID, List<RewardData> rewardDataList) { }
    public static void ReportTieredSpenderThresholdEarned(TieredSpenderEvent tse, int iLevel) { }

    public static void ReportTieredSpenderEventRewardCollectedForPointThreshold(TieredSpenderEvent tse, int iThresholdIndex, string? rewardBoxID,
        List<RewardData> rewardDataList) { }

    public static void ReportAchievementLevelUnlocked(int achievementsID, string achievement_level) { }
    public static void ReportDailyObjectiveCompleted(string? dailyObjectiveID) { }
    public static void ReportWelcomeBackRewardCollected(List<RewardData> rewardDataList) { }
}
