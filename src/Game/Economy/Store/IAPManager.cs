namespace Korvanta.Economy.Store;

/// <summary>Purchases with real money.</summary>
public sealed partial class IAPManager
{
    public static IAPManager Instance { get; } = new();

    public void Initialize() { }
}
