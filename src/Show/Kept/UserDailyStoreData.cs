namespace Korvanta.Economy.Store;

public partial class UserDailyStoreData
{
    public void ResetStartEndDates_HardAndSoftCurrency() => Gold.Restart();
    public void ResetStartEndDates_StorylineCashGroups() => Story.Restart();
    public void ResetStartEndDates_EventCashGroups() => Event.Restart();
    public void ResetStartEndDates_ClubCashGroups() => Club.Restart();
}
