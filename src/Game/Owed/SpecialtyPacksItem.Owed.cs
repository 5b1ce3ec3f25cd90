namespace Korvanta.Economy.Store;

/// <summary>A group of cards for packs. The store has its own tab for them, so the group stays hidden.</summary>
public sealed class SpecialtyPacksItem : Component
{
    /// <returns>Whether it shows: never.</returns>
    public bool Set(bool active, Action? refresh) => Node.Active = false;

    public void BuyHardCurrencyCallback(CurrencyPack pack) => ScreenStoreGold.BuyHardCurrencyCallback(pack);
}
