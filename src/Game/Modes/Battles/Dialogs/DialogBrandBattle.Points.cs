using static Korvanta.Tevlin.Localization;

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
        if (_PrimePoints != null) _PrimePoints.Set(scores.GetScoreForPrimeEventWinningStreakLen(first), scores.GetScoreForPrimeEventWinningStreakLen(streak), percent, hasWon);
        var isInClub = User.userClubData.UserHasValidClubData();
        _ClubPoints.SafeSetActive(isInClub);
        if (isInClub && _ClubPoints != null) _ClubPoints.Set(scores.GetScoreForClubEventWinningStreakLen(first), scores.GetScoreForClubEventWinningStreakLen(streak), percent, hasWon);
    }
}

/// <summary>A sum of points and what it is made of.</summary>
public sealed class BrandBattlePoints : Component
{
    public Label? _BasePoints, _StreakPoints, _BonusPoints, _TotalPoints;
    public Node? _StreakRow, _BonusRow;

    /// <param name="streakPoints">With those of the wins before.</param>
    public void Set(int basePoints, int streakPoints, int bonusPercent, bool hasWon)
    {
        var bonus = GameActions.GameActions.Share(bonusPercent, streakPoints);
        Show(_BasePoints, basePoints);
        Show(_StreakPoints, streakPoints - basePoints);
        Show(_BonusPoints, bonus);
        Show(_TotalPoints, streakPoints + bonus);
        _StreakRow.SafeSetActive(hasWon && streakPoints > basePoints);
        _BonusRow.SafeSetActive(bonus > 0);

        static void Show(Label? label, int points) => label.SafeSetText(GetStringFormat("+ {0}", points));
    }
}
