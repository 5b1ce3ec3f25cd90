namespace Korvanta.Economy.Store;

public enum PurchaseFailureReason { PurchasingUnavailable, UserCancelled, ProductUnavailable, Unknown }
