namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportIAPPurchaseClicked(CurrencyPack pack) { }
    public static void ReportIAPPurchaseClicked(SpecialtyPack pack) { }
    public static void ReportIAPPurchaseCancelled(CurrencyPack pack) { }
    public static void ReportSpecialtyPackIAPPurchaseCancelled(SpecialtyPack pack) { }
    public static void ReportIAPTransactionFailed(CurrencyPack pack, int iFailCode) { }
    public static void ReportSpecialtyPackIAPTransactionFailed(SpecialtyPack pack, int iFailCode) { }
    public static void ReportAddCurrencyButtonClicked(string sectionName, string screenName) { }
    public static void ReportSpecialtyPackPurchased(SpecialtyPack specialtyPack) { }
    public static void ReportSpecialtyPackClicked(SpecialtyPack specialtyPack) { }
    public static void ReportVideoAdEvent(int iStep) { }
    public static void ReportGoldAwardedForCVA(int Amt) { }
    public static void ReportIAPComplete(CurrencyPack pack) { }
    public static void ReportSpecialtyPackIAPComplete(SpecialtyPack pack) { }
    public static void ReportVideoAdRewardEarned(string currency, int iQuantity) { }
}
