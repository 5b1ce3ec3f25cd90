namespace Korvanta.Economy.Store;

/// <summary>Purchases with real money.</summary>
public sealed partial class IAPManager
{
    public static IAPManager Instance { get; } = new();

    public void Initialize() { }

    /// <summary>Asks the store to sell this; the store asks the player.</summary>
    public static void StartTransaction(string productId) { }
}
