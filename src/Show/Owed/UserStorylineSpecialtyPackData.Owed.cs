namespace Korvanta.Economy.Store;

public partial class UserStorylineSpecialtyPackData
{
    public bool UpdateUserSuperstarPacksForTieredSpenderEventPack(string? tierID, SecureString campaignID) =>
        UpdateUserTieredSpenderPacksWithEvent(tierID, campaignID);
}
