namespace Korvanta.Economy.Store;

public abstract partial class ScreenStorePackages
{
    public void RewardBoxTimerExpiredCallback(StoreListItem card) => card.Node.Destroy();

    public void SuperstarPackExpiredCallback(StoreListItem card)
    {
        if (!App.Configuration.MiscAppConfig.SpecialtyPacksForceVisible) card.Node.Destroy();
    }
}
