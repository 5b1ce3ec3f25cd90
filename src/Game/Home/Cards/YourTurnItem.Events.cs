using Korvanta.ClubFramework;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Home.Cards;

// The cards of scheduled events: brand battles, the club's event, and the one that counts gold.
public sealed partial class YourTurnItem
{
    const int MostTierRewards = 3;
    const string NoRank = "-";

    static EventsList Events => App.Configuration.EventsList;

    /// <summary>The club's standing as it was last read.</summary>
    static MiscClubData? Standing => User.HasClub ? User.userClubData.club?.MiscClubData : null;

    public void SetupBattleItem(Action<bool>? callback, EventDefinition ed, int energy, bool isInClubEventTransform, bool disableHelp)
    {
        CountDownTo(ed.EventEndDate);
        _EventNameText.SafeSetText(ed.GetEventConfig()?.PrimeEventName);
        ShowEnergy(energy);
        ShowClubTotal(ed);
        var mine = User.PrimeEventData;
        _TextRank.SafeSetText(mine.GetRankText());
        mine.UpdateWinningStreak();
        ShowStreak(mine, ed.EventEndDate - TimeManager.Now());
        _TextPoints.SafeSetText($"{mine.ScoreProxy:N0}");
        if (energy >= 1 && !disableHelp) AskForHelp(HelpManagerLogic.HelpLocation.YOURNTURNROSTERBATTLE, isInClubEventTransform);
        _Callback = callback;
        if (isInClubEventTransform) JoinClubEvent();
    }

    /// <param name="ed">None stands for the one that runs.</param>
    public void SetupClubEventItem(Action<bool>? infoCallback, EventDefinition? ed, Action<bool>? callback, bool FromHome)
    {
        (_Callback, _InfoCallback, _FromHomeFlag) = (callback, infoCallback, FromHome);
        _DetailsTransform.SafeSetActive(FromHome);
        if ((ed ?? Events.GetActiveEvent()) is not { } running) return;
        _RankPointsState.SafeSetActive(true);
        _SimpleTextState.SafeSetActive(false);
        _EventNameText.SafeSetText(running.ClubEventName);
        WithStanding(running, known => SetClubPointsUI(known.lClubEventRecentClubRank, known.lClubEventRecentClubPoints, known.lClubEventRecentMyPoints));
        CountDownTo(running.EventEndDate);
    }

    public void SetClubPointsUI(long lRank, long lClubPoints, long lMyPoints)
    {
        _TextRank.SafeSetText(lRank > 0 ? $"{lRank}" : NoRank);
        _ClubTotal.SafeSetText($"{lClubPoints:N0}");
        if (lMyPoints > 0) _TextPoints.SafeSetText($"{lMyPoints:N0}");
        else if (Events.IsEventActive(EventConfig.EventType.PVP))
        {
            _TextPointsTitle.SafeSetText(GetString("Win A Series"));
            _TextPoints.SafeSetText($"+{BattleRules.GetPvPBattleClubEventWinPoints()}");
        }
        else
        {
            _TextPoints.SafeSetActive(false);
            _MyPointsTransform.SafeSetActive(false);
        }
    }

    /// <summary>Shows the event before the given one, or before the one that runs or comes next.</summary>
    public void SetupCompleteClubEventItem(Action<bool>? infoCallback, EventDefinition? ed, Action<bool>? callback)
    {
        (_Callback, _InfoCallback) = (callback, infoCallback);
        if ((ed ?? Events.GetActiveEvent() ?? Events.GetNextActiveEvent(EventConfig.EventType.Any)) is { } current)
            ShowEvent(EventBefore(current), _DatesText, _EventNameText);
    }

    public void SetupPastClubEventItem(Action<bool>? callback, EventDefinition current_ed)
    {
        _Callback = callback;
        ShowEvent(EventBefore(current_ed), _PastDatesText, _PastEventNameText);
        ShowEvent(current_ed, _DatesText, _EventNameText);
        if (current_ed.EventStartDate > TimeManager.Now())
        {
            CountDownTo(current_ed.EventStartDate);
            return;
        }
        _TitleText.SafeSetActive(false);
        _TimerTransform.SafeSetActive(false);
        _DescriptionText.SafeSetText(GetString("Event Ended"));
    }

    public void SetupTieredSpenderEventItem(Action<bool>? callback, UserTieredSpendingEventData? utsed)
    {
        if (utsed == null) return;
        _Callback = callback;
        if (utsed.Event is not { } spending || utsed.GetCurrentTier() is not { } tier) return;
        int spent = utsed.CurrencySpent;
        _TierText.SafeSetText(GetStringFormat("Tier {0}", tier.TierIndex + 1));
        _SpentText.SafeSetText(GetStringFormat("{0} Spent", spent));
        _TierGoldText.SafeSetText(tier.GetGoldNeededForReward());
        _Slider.SafeSetValue(spending.GetNormalizedPercentForTier(tier.TierIndex, spent));
        if (utsed.CanTierBeCollected(tier)) _CollectParent.SafeSetActive(true);
        else
            foreach (var reward in spending.GetRewardsForTier(tier.TierIndex).Take(MostTierRewards))
                _RewardParent.AddChildFromTemplate(_RewardItem, tile => tile.Setup(reward, null, "", false, null));
        ShowSpendingTime(spending, tier);
    }

    static EventDefinition? EventBefore(EventDefinition current) => Events.GetPreviousEvent(current.GetEventID(), EventConfig.EventType.Any);

    static void ShowEvent(EventDefinition? shown, Label? dates, Label? name)
    {
        if (shown == null) return;
        dates.SafeSetText(FormattableString.Invariant($"{shown.EventStartDate:MM/dd/yyyy}-{shown.EventEndDate:MM/dd/yyyy}"));
        name.SafeSetText(shown.ClubEventName);
    }

    static bool IsStandingOf(EventDefinition running) =>
        Standing is { bLoadedClubEventScoresRecently: true, strClubEventRecentID: { } id } && id == running.GetEventID();

    /// <summary>At once when it is known, else when the server has answered; never without a club.</summary>
    void WithStanding(EventDefinition running, Action<MiscClubData> show)
    {
        if (Standing is not { } standing || running.GetEventID() is not { } id) return;
        if (IsStandingOf(running))
        {
            show(standing);
            return;
        }
        GameActions.EventActions.GetClubEventLeaderboard(User.userClubData.clubId, id, false, reply =>
        {
            standing.SetRecentClubInfoFromLeaderboardResponse(reply, id);
            if (this != null) show(standing);
        });
    }

    void ShowClubTotal(EventDefinition running)
    {
        if (IsStandingOf(running) && Standing is { } known
            && (TimeManager.Now() - known.dateTimeClubInfoUpdated).TotalMinutes > App.Configuration.MiscAppConfig.MinutesBeforeRefetchingStaleClubEventData)
            known.bLoadedClubEventScoresRecently = false;
        _ClubTotal.SafeSetText(0);
        WithStanding(running, standing => _ClubTotal.SafeSetText(standing.lClubEventRecentClubPoints));
    }

    void ShowEnergy(int energy)
    {
        int most = App.Configuration.MiscGameConfig.EventEnergyMax;
        _EnergyCountText.SafeSetText(GetStringFormat("{0}/{1}", energy, most));
        if (_EnergySlider != null) (_EnergySlider.Have, _EnergySlider.Of) = (Math.Min(energy, most), most);
        _MoreInTransform.SafeSetActive(energy != most);
    }

    void ShowStreak(UserPrimeEventData mine, TimeSpan eventLeft)
    {
        var streakLeft = mine.GetTimeLeftForWinningStreak();
        var endsFirst = streakLeft > TimeSpan.Zero && streakLeft < eventLeft;
        _StreakTransform.SafeSetActive(endsFirst);
        if (endsFirst) ShowExpiry(GetString("STREAK EXPIRES IN"), streakLeft);
        else ShowExpiry(GetString("EVENT ENDS IN"), eventLeft);

        int streak = mine.OverallWinStreakIndex;
        _TextWinStreak.SafeSetText(GetStringFormat("{0} WIN STREAK", streak));
        _TextWinStreak.SafeSetActive(streak != 0);
        _TextNextWinPoints.SafeSetText($"+{mine.GetPointsOfNextWin():N0}");
    }

    void ShowExpiry(string what, TimeSpan left)
    {
        _WinStreakExpiresText.SafeSetText($"{what} {StringUtils.GetTimeRemainingLabel(left)}");
        _WinStreakExpiresText.SafeSetActive(left > TimeSpan.Zero);
    }

    void ShowSpendingTime(TieredSpenderEvent spending, TieredSpenderTier tier)
    {
        var now = TimeManager.Now();
        if (now < spending.EventStartDate)
        {
            _StartingSoon.SafeSetActive(true);
            CountDownTo(spending.EventStartDate);
        }
        else if (now < spending.EventEndDate)
        {
            (spending.IsEndingSoon() ? _EndingSoon : tier.Bonus ? _Bonus : _Active).SafeSetActive(true);
            CountDownTo(spending.EventEndDate);
        }
        else
        {
            _Ended.SafeSetActive(true);
            _TimerText.SafeSetText(StringUtils.GetTimeRemainingWithLabelsNoSeconds(TimeSpan.Zero));
        }
    }
}
