namespace Korvanta.Core;

public sealed partial class AppManager
{
    public static void CheckMatch(UserData userData, string reason, Action<bool>? callback) =>
        Persistence.User.MarkAsCheater(userData, reason, callback);

    public void PlayHavenPurchaseInitiated(string productId) => IAPManager.StartTransaction(productId);
    public void PlayHavenContentDidDismiss(string placement) { }
    public void PlayHavenRequestFailedWithError(string placement, string error) => ADebug.Log($"PlayHavenRequestFailedWithError {placement} {error}");
    public void UpsightContentDidDismiss(string placement) => ADebug.Log($"UpsightContentDidDismiss {placement}");
    public void UpsighContentAvailable(string placement, Dictionary<string, string>? par) => ADebug.Log($"UpsighContentAvailable {placement}");
    public void UpsighContentNotAvailable(string placement, Dictionary<string, string>? par) => ADebug.Log($"UpsighContentNotAvailable {placement}");
    public void UpsightSessionResume() => ADebug.Log("UpsightSessionResume ");
    public void UpsightUserSessionResume() => ADebug.Log("UpsightUserSessionResume ");
    public void TryAgainLaterAction() => ADebug.Log("Try Again Pressed");

    /// <summary>Empties a node, and goes on when the frame is over.</summary>
    public static Steps WaitForAllChildObjectsDestroyed(Node node, Action? finished)
    {
        node.RemoveAllChildCopies();
        yield return Wait.FrameEnd;
        finished?.Invoke();
    }

    /// <summary>Whether the next advert is due soon enough to fetch it.</summary>
    public bool IsItTimeToPrefetch() =>
        Configuration?.MiscAppConfig is { } settings && UserData is { HasMonetizedCount: <= 0, MiscUserData: { } misc, UserStatsData: { } stats }
        && Clock.Real.Now - lastInterstitialTime + EarlyFetch >= settings.AdBetweenTimeSec
        && Clock.Real.Now - lastPrefetchTime >= settings.AdPrefetchTimeSec
        && misc.OverallLogins >= settings.AdOverallLogins && stats.OverallMatchesWon >= settings.AdMinMatchesPlayed;

    /// <summary>-1: not asked for here.</summary>
    public static float OSVersion() => -1;

    /// <summary>A new advert may be fetched so many seconds before the next one is due.</summary>
    const double EarlyFetch = 60;
}
