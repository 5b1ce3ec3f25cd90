namespace Korvanta.Economy.Rewards;

public partial class MultiDrafts
{
    public bool AtLeastOneMultiDraftCanDisplay() => Items.Count(draft => draft.EligibleToDisplay) > 0;
    public bool AtLeastOneMultiDraftIsWithinStartAndEndDate() => Array.Exists(Items, draft => draft.IsWithinStartAndEndDate);
}
