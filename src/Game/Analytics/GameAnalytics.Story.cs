namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportStorylineMatchStarted(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportStoryMatchWon(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportStoryMatchLost(GameData gameData, bool firstTry, bool bQuickSim) { }
    public static void ReportStorylineCompletedPerfectly(bool firstTry) { }
    public static void ReportStorylineCompletedNotPerfect(bool firstTry) { }
    public static void ReportStorylineFailed(bool firstTry) { }
    public static void ReportStorylineResigned() { }
    public static void ReportStorylineAutoplayed() { }
    public static void ReportStoryTalkSkip(bool postMatch) { }
    public static void ReportDraftButtonClickedFromStartOfStorylineScreenWhenNotEnoughSuperstars(string? strRestrictionID, bool bMale) { }
    public static void ReportRestrictedMatchDraftPickUpsellShownAfterLoss(string? strRestrictionID, bool bMale) { }
    public static void ReportStoryLineEnergyRefillAwardedForCVA(int Amt) { }
    public static void ReportStorylineReplayAwardedForCVA() { }
    public static void ReportStorylineEventEnergyRefillPurchase(int iPriceInHardCurrency) { }
}
