namespace Korvanta.Challenges;

public partial class UserCollectionEventData
{
    public void UpdateTrophy(string type, int amount) { }

    public void ResetDataForNewEventStarted(string eventID)
    {
        GoldAmount = SilverAmount = BronzeAmount = 0;
        HasRewardToCollect = CollectedFreePlayer = HasSeenExpiredScreen = false;
        CurrentCollectionId = eventID;
        if (LastFreeCollectionBoxCollected > DateTime.MinValue) LastFreeCollectionBoxCollected = LastFreeCollectionBoxCollected.AddDays(-2);
    }

    /// <summary>Once a calendar day.</summary>
    public bool CanCollectFreeBox() => GameDay.IsOver(LastFreeCollectionBoxCollected);
}
