namespace Korvanta.Superstars.Locations;

public sealed partial class DialogItemLocations
{
    public void BuyRewardBoxComplete(bool success)
    {
        if (success && this != null) Reset();
    }

    public void RewardBoxExpired(StoreListItem card) => Reset();
}
