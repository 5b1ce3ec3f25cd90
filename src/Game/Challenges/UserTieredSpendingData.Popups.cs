namespace Korvanta.Challenges;

public partial class UserTieredSpendingData
{
    public bool ShouldShowTieredSpendingEventPopupForUserActiveEventThatCompleted(out string? eventID)
    {
        eventID = null;
        return false;
    }

    public bool ShouldShowTieredSpenderPopupNowForActiveEvent(out string? eventID)
    {
        eventID = null;
        return false;
    }
}
