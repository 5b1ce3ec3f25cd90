using Korvanta.Kem.Plugins.KemAnalytics;
using Korvanta.Plek.KemAppTracking;
using Korvanta.Plek.KemCentralServices;

namespace Korvanta.Core;

// The services around the game. Missing until the start-up has begun them.
public sealed partial class AppManager
{
    public IKemAnalytics? Analytics => RevSdkManager._analytics;
    public IKemAppTracking? KemAppTracking => RevSdkManager._apptracking;
    public IKemCentralServices? KemCentralServices => RevSdkManager._centralServices;

    /// <summary>Tells the services where the player stands; payers may stand elsewhere.</summary>
    public static void RevSDKMilestoneContentRequest(string? non_spender, string? spender)
    {
        var milestone = Instance.UserData.HasMonetizedCount == 0 ? non_spender : spender;
        if (!string.IsNullOrEmpty(milestone)) Instance.KemCentralServices?.TriggerEvent(milestone);
    }

    /// <summary>The services offer a purchase: only of what the store really sells.</summary>
    public void RevSDKIAPCustomActionHandler(CustomAction purchase)
    {
        if (purchase.Data?.GetValueOrDefault("product") is not { Length: > 0 } product) return;
        ADebug.Log($"RevSDKIAPCustomActionHandler CustomAction = {product}");
        if (HardCurrencyPacks.GetByID(product) != null || SpecialtyPacks.Items.Any(pack => pack.AppleIAPProductID == product))
            IAPManager.StartTransaction(product);
        else Log.Warning($"The store doesn't know {product}");
    }
}
