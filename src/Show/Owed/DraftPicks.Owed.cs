namespace Korvanta.Economy.Rewards;

public partial class DraftPicks
{
    public bool AtLeastOneDraftIsEligibleToDisplay() => Items.Count(pick => pick.EligibleToDisplay) > 0;
}
