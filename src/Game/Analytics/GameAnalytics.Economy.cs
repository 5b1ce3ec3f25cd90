namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportCurrencyEarned(string currencyType, int iQuantity, string? strHowEarned, string? strRewardBoxID) { }
    public static void ReportCurrencyPurchased(string currency, int iQuantity) { }

    public static void ReportCurrencySpentOnAnItem(string currency, int iQuantitySpent, string? strName, string? strCat, string? collectionID,
        string? strWrestlerID) { }

    public static void ReportThirdCurrencySpent(string thirdCurrencyName, int iQuantitySpent, string? strItemName, string? strCat,
        string? strWrestlerID) { }

    public static void ReportPrimeEventBoostPurchased(string currency, int iPrice, string batBoostName, GameData? gameData, bool isDerbyGame) { }
    public static void ReportTowerBattleBoostPurchased(string currency, int iPrice, string batBoostName, GameData? gameData, bool isDerbyGame) { }
    public static void ReportCurrencyGained(string currency, int iQuantity, string? strHow, string? strRewardBoxID) { }
    public static void ReportThirdCurrencyEarned(string thirdCurrencyName, int iQuantity, string? strHow, string? strRewardBoxID) { }
    public static void ReportGearEquipped(string id, int iQuantity, string? wrestlerID) { }
    public static void ReportGearEarned(string id, int iQuantity, string? strHowEarned, string? strRewardBoxID) { }
    public static void ReportRewardBoxOpened(RewardBox rbox, List<RewardData> rewards, string? strHow, int iOverrideDraftPickCount) { }
}
