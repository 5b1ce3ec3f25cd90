namespace Korvanta.Analytics;

public static partial class GameAnalytics
{
    public static void ReportCurrencyGained(string currency, int iQuantity, string? strHow, string? strRewardBoxID) { }

    public static void ReportCurrencySpentOnAnItem(string currency, int iQuantitySpent, string? strName, string? strCat, string? collectionID,
        string? strWrestlerID) { }

    public static void ReportABTestGroupAssigned(ABTest test, string strUsersTestGroup, int iTestGroup) { }
}
