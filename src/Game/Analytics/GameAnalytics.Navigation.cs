namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportNavButtonPressed(string? location, string? buttonName, bool RedArrowActive) { }
    public static void ReportImportantMenuClick(string? menuName, string? buttonClick) { }
    public static void ReportStartNewGameButtonPressed() { }
    public static void ReportStoreTabDisplayed(string? tabName) { }
    public static void ReportStoreRewardBoxTapped(RewardBox rb) { }
    public static void ReportPurchaseAttemptFromBuyAgainButton(RewardBox? rBox) { }
    public static void ReportFactionDraftChosen(RewardBox rbox) { }
    public static void ReportTooManyLevelsOfRewardBoxOpened(RewardBox? rbox) { }
    public static void ReportOddsBeingViewed(string? location, string? nameOfCard) { }
    public static void ReportSpecialtyPackShown(SpecialtyPack pack) { }
    public static void TapOnUpsellItem(string? itemType) { }
    public static void ReportUnlockSuperstarPackTriggered(string? wrestlerID) { }
    public static void ReportTieredSpenderUpsellPackTriggered(string? packID) { }
    public static void HasEnabledPushNotifications(bool notifFlag) { }
    public static void ReportPushNotificationSent(bool bChat, bool bBattleEndOfTurn, bool bBattleNudge, PvPBattleData? pvpBattleData) { }
    public void NotificationToggleEvent(bool isOn) { }
}
