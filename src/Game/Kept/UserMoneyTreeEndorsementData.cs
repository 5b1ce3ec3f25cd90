namespace Korvanta.Economy.Store;

public sealed partial class UserMoneyTreeEndorsementData
{
    public bool HasEndorsement() => EndorsementLevel >= 1 && !string.IsNullOrEmpty(EndorsementID);
    public bool CanCollect() => CollectGoldAfter < TimeManager.Now() && !IsExpired();
}
