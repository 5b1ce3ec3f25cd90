namespace Korvanta.Modes.Battles.Dialogs;

// What the battle has brought in the running event: for the player, and for his club. It has been booked by now.
public sealed partial class DialogBrandBattle
{
    public BrandBattlePoints? _PrimePoints, _ClubPoints;

    void SetResultsScore(bool hasWon)
    {
        var running = App.Configuration.EventsList.GetActiveEvent();
        var isEvent = User.PrimeEventData != null && running != null && running.GetEventID() == User.PrimeEventData.PrimeEventID;
        _PointsInfo.SafeSetActive(isEvent);
        if (!isEvent) return;
        var (scores, streak) = (App.Configuration.PrimeEventConfig, User.PrimeEventData!.OverallWinStreakIndexProxy);
        var percent = running!.GetWheelhouseIDs() == null ? 0 : _WheelhouseBonusPercentMultiplier;
        var first = Math.Min(streak, 1);
        // A forgiven loss keeps the streak and counts for the club, but brings the player nothing.
        if (_PrimePoints != null) _PrimePoints.Set(Points(first), Points(streak), percent, hasWon);
        var isInClub = User.userClubData.UserHasValidClubData();
        _ClubPoints.SafeSetActive(isInClub);
        if (isInClub && _ClubPoints != null)
            _ClubPoints.Set(scores.GetScoreForClubEventWinningStreakLen(first), scores.GetScoreForClubEventWinningStreakLen(streak), percent, hasWon);

        int Points(int length) => scores.GetScoreForPrimeEventWinningStreakLen(hasWon ? length : 0);
    }
}
