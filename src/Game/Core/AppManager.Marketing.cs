namespace Korvanta.Core;

/// <summary>What the marketing services tell the game. Apart from purchases it only goes to the log.</summary>
public sealed partial class AppManager
{
    public void PlayHavenPurchaseInitiated(string productId) => IAPManager.StartTransaction(productId);
    public void PlayHavenContentDidDismiss(string placement) { }

    public void PlayHavenRequestFailedWithError(string placement, string error) => ADebug.Log($"PlayHavenRequestFailedWithError {placement} {error}");
    public void UpsightContentDidDismiss(string placement) => ADebug.Log($"UpsightContentDidDismiss {placement}");
    public void UpsighContentAvailable(string placement, Dictionary<string, string>? par) => ADebug.Log($"UpsighContentAvailable {placement}");
    public void UpsighContentNotAvailable(string placement, Dictionary<string, string>? par) => ADebug.Log($"UpsighContentNotAvailable {placement}");
    public void UpsightSessionResume() => ADebug.Log("UpsightSessionResume ");
    public void UpsightUserSessionResume() => ADebug.Log("UpsightUserSessionResume ");
    public void TryAgainLaterAction() => ADebug.Log("Try Again Pressed");
}
