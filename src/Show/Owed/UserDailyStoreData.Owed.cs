namespace Korvanta.Economy.Store;

public partial class UserDailyStoreData
{
    public void ResetStartEndDates_HardAndSoftCurrency() => GoldTab.Restart();
    public void ResetStartEndDates_StorylineCashGroups() => StoryTab.Restart();
    public void ResetStartEndDates_EventCashGroups() => EventTab.Restart();
    public void ResetStartEndDates_ClubCashGroups() => ClubTab.Restart();
}
