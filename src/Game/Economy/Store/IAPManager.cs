using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

/// <summary>Purchases with real money. The store delivers a purchase, the game server checks its receipt and credits the gold, the goods are granted
/// and saved, and only then the store hears that all is done: until then it delivers the purchase again at each start.</summary>
public sealed partial class IAPManager : IAppStoreListener
{
    IAppStore? _controller;
    IDisposable? restartHold;

    public static IAPManager Instance { get; } = new();

    /// <summary>What the store knows; empty until it has answered.</summary>
    public static List<StoreProduct> ValidatedProducts { get; private set; } = [];

    /// <summary>A purchase is over, and its goods are there.</summary>
    public static event Action? ConsumeTransactionEvent;

    /// <summary>It was gold.</summary>
    public static event Action? HardCurrencyTransactionEvent;

    /// <summary>It is over, whatever has come of it: whoever waits for it may go on.</summary>
    public static event Action? PurchaseEnded;

    /// <summary>Null for the play shop that comes with the game.</summary>
    public static IAppStore? Store { get; set; }

    public void Initialize()
    {
        ValidatedProducts = [];
        // Whatever an earlier start left open is delivered again.
        currentTransactions.Clear();
        restartHold?.Dispose();
        restartHold = null;
        _controller = null;
        if (App.Configuration == null)
        {
            Log.Error("App.Configuration NULL");
            return;
        }
        string[] products = [.. App.HardCurrencyPacks.Items.Select(pack => pack.AppleIAPProductID),
            .. App.SpecialtyPacks.Items.Select(pack => pack.AppleIAPProductID)];
        _controller = Store ?? new Platform.Device.PlayShop();
        _controller.Initialize(products, this);
    }

    public static void StartTransaction(string productId) => Instance.Start(productId);

    public static StoreProduct? GetProduct(string? AppleIAPProductID) => ValidatedProducts.Find(product => product.Id == AppleIAPProductID);

    /// <summary>As on the price tag; empty while the store hasn't answered.</summary>
    public static string GetPriceText(string? productId) => GetProduct(productId)?.LocalizedPriceString ?? "";

    public void OnInitialized(IReadOnlyList<StoreProduct> products)
    {
        ADebug.Log("IAPManager: OnInitialized ");
        ValidatedProducts.AddRange(products);
    }

    public void OnInitializeFailed(string reason) => Log.Error($"IAPManager: OnInitializeFailed {reason}");

    public void OnPurchaseFailed(string productId, PurchaseFailureReason reason)
    {
        var (specialty, gold) = Find(productId);
        if (reason == PurchaseFailureReason.UserCancelled)
        {
            if (gold != null) GameAnalytics.ReportIAPPurchaseCancelled(gold);
            else if (specialty != null) GameAnalytics.ReportSpecialtyPackIAPPurchaseCancelled(specialty);
            AppManager.RevSDKMilestoneContentRequest("iap_cancelled_in_store", "iap_cancelled_in_store");
            End(null);
        }
        else
        {
            if (gold != null) GameAnalytics.ReportIAPTransactionFailed(gold, 0);
            else if (specialty != null) GameAnalytics.ReportSpecialtyPackIAPTransactionFailed(specialty, 0);
            End(GetString("Purchase failed"));
            App.GameplayBackgroundCounter = 0;
        }
        PurchaseEnded?.Invoke();
        Log.Info($"IAPManager: OnPurchaseFailed for product {productId} , Failure reason : {reason}");
    }

    void Start(string productId)
    {
        if (_controller == null || GetProduct(productId) == null)
        {
            IAPPopupsManager.ShowIAPNotificationPopup(GetString("Purchase failed"));
            PurchaseEnded?.Invoke();
            return;
        }
        IAPPopupsManager.ShowIAPInProgressPopupNew(GetString("Purchase In Progress"), false, false);
        restartHold ??= App.HoldRestarts();
        _controller.InitiatePurchase(productId);
    }

    /// <summary>The message comes first: the older popup is the one that closes.</summary>
    void End(string? message)
    {
        if (message != null) IAPPopupsManager.ShowIAPNotificationPopup(message);
        if (restartHold == null) return;
        IAPPopupsManager.HideIAPInProgressPopup();
        restartHold.Dispose();
        restartHold = null;
    }

    static (SpecialtyPack? Specialty, CurrencyPack? Gold) Find(string productId) =>
        (Array.Find(App.SpecialtyPacks.Items, pack => pack.AppleIAPProductID == productId), App.HardCurrencyPacks.GetByID(productId));
}
