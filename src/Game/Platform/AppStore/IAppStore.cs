namespace Korvanta.Platform;

/// <summary>Whoever sells for real money. Answers come later, on the main thread. What is not confirmed is delivered again at the next start.</summary>
public interface IAppStore
{
    void Initialize(IReadOnlyCollection<string> productIds, IAppStoreListener listener);
    void InitiatePurchase(string productId);

    /// <summary>Everything has been handed out and saved.</summary>
    void ConfirmPendingPurchase(string transactionId);
}
