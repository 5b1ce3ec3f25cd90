namespace Korvanta.Economy.Store;

/// <summary>Whoever sells for real money. Answers come later, on the main thread. What is not confirmed is delivered again at the next start.</summary>
public interface IAppStore
{
    void Initialize(IReadOnlyCollection<string> productIds, IAppStoreListener listener);
    void InitiatePurchase(string productId);

    /// <summary>Everything has been handed out and saved.</summary>
    void ConfirmPendingPurchase(string transactionId);
}

public interface IAppStoreListener
{
    void OnInitialized(IReadOnlyList<StoreProduct> products);
    void OnInitializeFailed(string reason);
    void ProcessPurchase(StorePurchase purchase);
    void OnPurchaseFailed(string productId, PurchaseFailureReason reason);
}

/// <summary>A product as the store sells it here.</summary>
public sealed record StoreProduct(string Id, decimal LocalizedPrice, string IsoCurrencyCode, string LocalizedPriceString);

/// <summary>Something that was paid.</summary>
/// <param name="Receipt">JSON, signed by the store.</param>
public sealed record StorePurchase(string ProductId, string TransactionId, string Receipt);

public enum PurchaseFailureReason { PurchasingUnavailable, UserCancelled, ProductUnavailable, Unknown }
