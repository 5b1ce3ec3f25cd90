namespace Korvanta.Platform;

public enum PurchaseFailureReason { PurchasingUnavailable, UserCancelled, ProductUnavailable, Unknown }
