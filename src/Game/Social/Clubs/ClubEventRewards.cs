using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>The last event's rewards, waiting to be taken.</summary>
public sealed class ClubEventCollectContainer : Component
{
    public Label _Name = null!, _Rank = null!, _Points = null!;
    UIScreen _Parent = null!;
    EventDefinition _ED = null!;
    ClubGetLeaderboardResponse? _CachedResponse;
    Action? _Callback;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    public void Set(UIScreen parent, EventDefinition ed, ClubGetLeaderboardResponse? response, Action? callback)
    {
        (_Parent, _ED, _CachedResponse, _Callback) = (parent, ed, response, callback);
        _Name.Text = ed.ClubEventName;
        _Rank.Text = response?.ClubMe is { Points: > 0 } club ? club.Position.ToString() : "-";
        _Points.Text = (response?.ClubMe?.Points ?? 0).ToString("N0");
    }

    // One press, one reward.
    public void OnClickCollect(Button? me)
    {
        me.SafeSetInteractable(false);
        App.GameSoundManager.PlayUISelect();
        GameActions.ClubActions.CheckForAndAwardClubLevelClubEventRewards(_ED.GetEventID()!, () =>
        {
            (User.LastKnownClubCollectDate, User.LastKnownClubCollectEvent) = (TimeManager.Now(), _ED.GetEventID()!);
            User.SaveManagedUserData(["LastKnownClubCollectDate", "LastKnownClubCollectEvent"], () =>
            {
                if (me != null) me.SafeSetInteractable(true);
                Award();
            });
        });
    }

    void Award()
    {
        var manager = _Parent.GetTopMostScreenManager();
        var rewards = RewardsFor(_ED, _CachedResponse?.ClubMe);
        if (rewards.Count == 0)
        {
            manager.OpenDialog<DialogGenericMessage>(dialog => dialog.SetupWithCallback(GetString("NO REWARD AVAILABLE"), GetString("You did not qualify for any rewards!"), _Callback));
            return;
        }
        GameAnalytics.ReportClubEventRewardsCollected(rewards);
        GameActions.AwardActions.AwardRewardsForTierWithSave(rewards, () =>
            manager.OpenDialog<DialogRewardsEarned>(dialog => dialog.Set(rewards, "", () =>
                manager.OpenDialog<DialogClubRewardAccept>(summary => summary.Set(_ED, _CachedResponse, _Callback)), null, null)), null, "CLUB_REWARD_" + _ED.EventConfigIDProxy);
    }

    /// <summary>What a member gets for his club's points and its final place.</summary>
    internal static List<RewardData> RewardsFor(EventDefinition ended, LeaderboardEntry? club)
    {
        if (ended.GetEventConfig()?.ClubEventRewardConfig is not { } rules) return [];
        var thresholds = rules.EventThresholds;
        return [.. thresholds.GetThresholdIndicesBasedOnFinalPoints(club?.Points ?? 0).SelectMany(index => thresholds.GetThresholdForIndex(index)?.Items ?? []),
            .. rules.EventFinalStandings.GetRewardsForUserRank(EventFinalStanding.EMode.CLUBPRIME, (int)(club?.Position ?? 0), ended) ?? []];
    }
}

/// <summary>How the club's last event went, after its rewards were taken.</summary>
public sealed class DialogClubRewardAccept : FEDialog
{
    public ClubRankingTabs _Rankings = null!;
    public Label _Event = null!, _Rank = null!, _Points = null!;
    Action? _Callback;

    public void Set(EventDefinition ed, ClubGetLeaderboardResponse? response, Action? callback)
    {
        _Callback = callback;
        _Event.Text = ed.ClubEventName;
        _Rank.Text = response?.ClubMe is { Points: > 0 } club ? club.Position.ToString() : "-";
        _Points.Text = (response?.ClubMe?.Points ?? 0).ToString("N0");
        if (response != null) _Rankings.Set(ed, response);
    }

    public void OnClickOkButton()
    {
        AppManager.Instance.GameSoundManager.PlayUISelect();
        CloseSelf();
        _Callback?.Invoke();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickOkButton();
        return true;
    }
}

/// <summary>Four ways to look at a day: what places and points bring, the members, and the clubs.</summary>
public sealed class ClubRankingTabs : Component
{
    const int TopPlaces = 10;

    public Node _GroupTableItems = null!;
    public LeaderboardItem _Row = null!;
    public RewardsSlot _Slot = null!;
    public MeterItem _Meter = null!;
    public Label _Word = null!;

    EventDefinition _CachedED = null!;
    ClubGetLeaderboardResponse _CachedResponse = null!;
    int _CurrentTab;

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    bool HasEnded => _CachedED.EventEndDate <= TimeManager.Now();
    bool HasStarted => _CachedED.EventStartDate <= TimeManager.Now();
    long Points => _CachedResponse.ClubMe?.Points ?? 0;

    // Who came while it was running helps from the next event on, except in his first club.
    bool JoinedLate => ClubDoor.Me is { } me && me.joinDate > _CachedED.EventStartDate && !User.MiscUserData.IsUsersFirstClub;

    EventRewardConfig? Rewards => _CachedED.GetEventConfig()?.ClubEventRewardConfig;

    public void Set(EventDefinition ed, ClubGetLeaderboardResponse response)
    {
        (_CachedED, _CachedResponse) = (ed, response);
        SetupRankings();
    }

    public void OnRankRewards(bool isOn) => Choose(0, isOn);
    public void OnProgress(bool isOn) => Choose(1, isOn);
    public void OnMembers(bool isOn) => Choose(2, isOn);
    public void OnClubs(bool isOn) => Choose(3, isOn);

    void Choose(int tab, bool isOn)
    {
        if (!isOn || tab == _CurrentTab) return;
        App.GameSoundManager.PlayUITab();
        OnClickTabButton(tab);
    }

    public void OnClickTabButton(int index)
    {
        if (index == _CurrentTab) return;
        _CurrentTab = index;
        if (_CachedED != null) SetupRankings();
    }

    void SetupRankings()
    {
        _GroupTableItems.RemoveAllChildCopies();
        switch (_CurrentTab)
        {
            case 0: SetupRankRewards(); break;
            case 1: SetupProgressRewards(); break;
            case 2: SetupMemberParticipation(); break;
            default: SetupClubRankings(); break;
        }
    }

    void SetupRankRewards()
    {
        if (Points == 0 && HasEnded) Say("Your Club did not earn any Ranking Rewards in this Event");
        else if (JoinedLate) SayTooLate();
        else if (!HasEnded) foreach (var standing in Rewards?.EventFinalStandings.Items ?? []) Place(standing);
        else if (Rewards?.EventFinalStandings.Items.FirstOrDefault(standing => standing.MinPlace <= _CachedResponse.ClubMe!.Position && _CachedResponse.ClubMe.Position <= standing.MaxPlace) is { } won) Place(won);
        else Say(ClubDoor.Mine.UserHasValidClubData() ? "Your Club did not earn any Ranking Rewards in this Event" : "JOIN A CLUB TO SEE RANKING REWARDS");

        void Place(EventFinalStanding standing) => Slot(
            standing.MinPlace == standing.MaxPlace ? GetStringFormat("Rank {0}", (int)standing.MinPlace) : GetStringFormat("Rank {0} - {1}", (int)standing.MinPlace, (int)standing.MaxPlace),
            standing.GetRewards(EventFinalStanding.EMode.CLUBPRIME, _CachedED), false);
    }

    void SetupProgressRewards()
    {
        if (JoinedLate)
        {
            SayTooLate();
            return;
        }
        if (Rewards?.EventThresholds is not { } thresholds || thresholds.Count() == 0) return;
        thresholds.EnsureSorted();
        _GroupTableItems.AddCopy(_Meter, meter =>
        {
            meter.Set(GetString("Progress"));
            meter.SetTotalPoints((int)Points);
            for (var i = 0; i < thresholds.Count(); i++) meter.AddSegment((i + 1).ToString(), thresholds.Items[i].Points, thresholds.GetNormalizedPercentForThreshold(i, Points));
        });
        var isAny = false;
        for (var i = thresholds.Count(); i > 0; i--)
        {
            var threshold = thresholds.Items[i - 1];
            if (HasEnded && Points < threshold.Points) continue;
            isAny = true;
            Slot($"{GetStringFormat("Tier {0}", i)} - {(long)threshold.Points:N0}", threshold.Items, Points >= threshold.Points);
        }
        if (!isAny && ClubDoor.Mine.UserHasValidClubData()) Say("Your Club did not earn any Progress Rewards in this Event");
    }

    void SetupMemberParticipation()
    {
        if (!CanSee("JOIN A CLUB TO SEE MEMBER RANKINGS")) return;
        if (_CachedResponse.Top is not { Count: > 0 } top) Say("NO RANKINGS AVAILABLE");
        else foreach (var entry in top) Rank(entry, entry.Nickname == User.Name);
    }

    void SetupClubRankings()
    {
        if (!CanSee("JOIN A CLUB TO SEE CLUB RANKINGS")) return;
        var own = ClubDoor.Mine.club?.name;
        List<LeaderboardEntry> top = [.. (_CachedResponse.ClubTop ?? []).Take(TopPlaces)];
        foreach (var entry in top) Rank(entry, entry.Nickname == own);
        var around = _CachedResponse.ClubAroundMe ?? [];
        if (around.Count > 0 && around[0].Position > top.Count + 1) _GroupTableItems.AddCopy(_Row, row => row.Set("", "...", "", false));
        foreach (var entry in around.Where(entry => entry.Position > top.Count)) Rank(entry, entry.Nickname == own);
        if (top.Count == 0) Say("NO RANKINGS AVAILABLE");
    }

    bool CanSee(string whoIsInNone)
    {
        if (!ClubDoor.Mine.UserHasValidClubData()) Say(whoIsInNone);
        else if (!HasStarted) Say("RANKINGS NOT YET AVAILABLE");
        else return true;
        return false;
    }

    void Rank(LeaderboardEntry entry, bool isMine) =>
        _GroupTableItems.AddCopy(_Row, row => row.Set(entry.Points == 0 ? "-" : $"#{entry.Position}", entry.Nickname ?? "", entry.Points.ToString(), isMine));

    void Slot(string title, List<RewardData> rewards, bool isReached) =>
        _GroupTableItems.AddCopy(_Slot, slot => slot.Set(null, rewards, title, true, false, isReached ? RewardsSlot.SetMode.COLLECTED : RewardsSlot.SetMode.UNLOCKED, null));

    void Say(string text) => _GroupTableItems.AddCopy(_Word, word => word.Text = GetString(text));
    void SayTooLate() =>
        Say("You joined this club after this event had started and do not qualify to earn club points for rewards.<br>You will be able to earn club points for rewards in the next event.");
}
