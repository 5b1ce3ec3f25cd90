namespace Korvanta.Economy.Rewards;

public sealed partial class StoreManager
{
    public bool GettingFreeAgentsNeedsUpdating() => false;
    public RosterPlayer? GetHighestRatingPlayerFromDraftPick(DraftPick draftPick, List<string>? playerExclusionList) => null;
    public RosterPlayer? GetLowestRatingPlayerFromDraftPick(DraftPick draftPick, List<string>? playerExclusionList) => null;
}
