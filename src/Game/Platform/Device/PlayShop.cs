using System.Globalization;
using System.Text;
using Korvanta.Kem.Plugins.Tressle.Json;

namespace Korvanta.Platform.Device;

/// <summary>A play shop in place of an app store: it asks, it signs receipts, and it takes no money. The local server keeps what has been bought
/// until the game has finished it.</summary>
public sealed class PlayShop : IAppStore
{
    IAppStoreListener listener = null!;
    List<StoreProduct> products = [];

    static string Till => Config.ConfigurationFolder + "local/purchases";

    public void Initialize(IReadOnlyCollection<string> productIds, IAppStoreListener listener)
    {
        this.listener = listener;
        var app = AppManager.Instance;
        products = [.. app.HardCurrencyPacks.Items.Select(pack => Price(pack.AppleIAPProductID, pack.PriceInCents)),
            .. app.SpecialtyPacks.Items.Select(pack => Price(pack.AppleIAPProductID, pack.PriceInCents))];
        products.RemoveAll(product => !productIds.Contains(product.Id));
        app.Run(Open());
    }

    public void InitiatePurchase(string productId)
    {
        if (products.Find(product => product.Id == productId) is not { } wanted)
            AppManager.Instance.After(0, () => listener.OnPurchaseFailed(productId, PurchaseFailureReason.ProductUnavailable));
        else DeviceView.Open<PlayShopView>(view => view.Set(NameOf(productId), wanted.LocalizedPriceString, isTaken =>
        {
            if (isTaken) AppManager.Instance.Run(Buy(productId));
            else listener.OnPurchaseFailed(productId, PurchaseFailureReason.UserCancelled);
        }));
    }

    public void ConfirmPendingPurchase(string transactionId) => Signed(Http.Delete($"{Till}/{transactionId}"));

    Steps Open()
    {
        var call = Signed(Http.Get(Till));
        yield return call;
        if (!call.IsGood)
        {
            listener.OnInitializeFailed(call.Error ?? $"Status {call.Status}");
            yield break;
        }
        listener.OnInitialized(products);

        // What an earlier start left open comes when there is a screen to show it on.
        while (IAPPopupsManager._UIScreenManager == null) yield return Wait.Frame;
        foreach (var purchase in AJson.ParseString(call.Text)) listener.ProcessPurchase(Read(purchase));
    }

    Steps Buy(string productId)
    {
        var call = Signed(Http.Post(Till, Encoding.UTF8.GetBytes(JsonUtil.ToJson(new Dictionary<string, string> { ["productId"] = productId })))
            .With("Content-Type", "application/json"));
        yield return call;
        if (call.IsGood) listener.ProcessPurchase(Read(AJson.ParseString(call.Text)));
        else listener.OnPurchaseFailed(productId, PurchaseFailureReason.PurchasingUnavailable);
    }

    static StorePurchase Read(JsonResult purchase) =>
        new(purchase["productId"].AsString()!, purchase["transactionId"].AsString()!, purchase["receipt"].AsString()!);
    static StoreProduct Price(string id, int cents) => new(id, cents / 100m, "USD", (cents / 100m).ToString("$0.00", CultureInfo.InvariantCulture));
    static HttpCall Signed(HttpCall call) => call.With("Authorization", "Bearer " + GameServer.UserSession.GetSessionId());

    static string NameOf(string productId) => AppManager.Instance.HardCurrencyPacks.GetByID(productId)?.PackageNameText
        ?? Array.Find(AppManager.Instance.SpecialtyPacks.Items, pack => pack.AppleIAPProductID == productId)?.PackageNameText ?? "";
}
