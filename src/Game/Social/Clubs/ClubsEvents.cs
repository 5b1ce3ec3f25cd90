using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>The club's week: every day another kind of match earns its points.</summary>
public sealed class ClubsEvents : UIScreen
{
    public const string SCREEN_NAME = "ClubsEvents";

    public enum EWeek { CURRENT, PREVIOUS }

    public Node _GroupTabsDay = null!, _Left = null!, _Right = null!, _Nothing = null!;
    public Node? _GroupTabsWeek;
    public Label _Why = null!, _NavChatAlert = null!;
    public FETabClubDay _DayTab = null!;
    public ClubEventContainer _Day = null!;
    public ClubEventCollectContainer _Collect = null!;
    public ClubRankingTabs _Rankings = null!;

    EWeek _CurrentWeek;
    int _CurrentDay = -1;
    List<EventDefinition> _CurrentCachedEDList = [], _PreviousCachedEDList = [];
    ClubGetLeaderboardResponse? _CachedResponse;

    /// <summary>Told whenever the event's day is shown anew.</summary>
    public static Action? OnEventUpdated { get; set; }

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    List<EventDefinition> Week => _CurrentWeek == EWeek.PREVIOUS ? _PreviousCachedEDList : _CurrentCachedEDList;
    EventDefinition? CachedED => Week.ElementAtOrDefault(_CurrentDay);

    public override void OnInit()
    {
        _Left.Active = _Right.Active = _Nothing.Active = _Collect.Node.Active = false;
        if (!ClubDoor.Mine.UserHasValidClubData() && GameActions.ClubActions.IsClubFunctionalityLocked())
        {
            Say("REACH BEGINNER TO UNLOCK CLUBS");
            return;
        }
        var events = App.Configuration.EventsList;
        if (events.GetNextActiveEvent(EventConfig.EventType.Any) is not { } active || events.GetEventsByGroup(active.GetEventID()) is not { Count: > 0 } week)
        {
            Say("No Active Event");
            return;
        }
        _CurrentCachedEDList = week;
        _PreviousCachedEDList = events.GetPreviousEventsByGroup(active.GetEventID()) ?? [];
        var today = week.IndexOf(active);
        if (_CurrentDay < 0 || _CurrentDay > today) _CurrentDay = today;

        var help = User.UserHelpData.ClubBattles;
        if (!help.Completed)
        {
            HelpManagerLogic.DisplayDialogForStep(help, "");
            HelpManagerLogic.MarkStepAsComplete(help);
        }
        _GroupTabsWeek.SafeSetActive(_PreviousCachedEDList.Count > 0);
        ShowDays();
        if (User.MiscUserData.LastViewedClubEventIDBadge != active.GetEventID())
        {
            User.MiscUserData.LastViewedClubEventIDBadge = active.GetEventID();
            GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
        }
        var last = GameActions.ClubActions.DoWeHaveRewardsToCollect() ? events.GetPreviousEvent(active.GetEventID(), EventConfig.EventType.Any) : null;
        GameActions.ClubActions.GetUserClub(User, false, found =>
        {
            if (this == null || ClubDoor.Leads(this, found)) return;
            if (last == null) Refresh();
            else GameActions.EventActions.GetClubEventLeaderboard(ClubDoor.Mine.clubId, last.GetEventID()!, false, reply =>
            {
                if (this != null) SetupCollectButton(last, reply);
            });
        });
    }

    void ShowDays()
    {
        _GroupTabsDay.RemoveAllChildCopies();
        for (var i = 0; i < Week.Count; i++)
        {
            var day = i;
            _GroupTabsDay.AddCopy(_DayTab, tab => tab.Set(Week[day], day == _CurrentDay, () => SetDayTab(day)));
        }
    }

    public void SetDayTab(int tab)
    {
        if (tab == _CurrentDay) return;
        _CurrentDay = tab;
        Refresh();
    }

    public void OnLastWeek(bool isOn) => SetWeekTab(isOn ? 1 : 0);

    /// <summary>Last week opens on its first day, this one on the day that runs.</summary>
    public void SetWeekTab(int tab)
    {
        var week = tab == 0 ? EWeek.CURRENT : EWeek.PREVIOUS;
        if (week == _CurrentWeek) return;
        _CurrentWeek = week;
        _CurrentDay = week == EWeek.PREVIOUS ? 0 : Math.Max(0, _CurrentCachedEDList.FindIndex(day => !day.IsExpired()));
        ShowDays();
        Refresh();
    }

    void Refresh()
    {
        ClubDoor.MarkUnread(this, _NavChatAlert);
        if (CachedED is not { } asked)
        {
            Say("No Active Event");
            return;
        }
        GameActions.EventActions.GetClubEventLeaderboard(ClubDoor.Mine.clubId, asked.GetEventID()!, false, reply =>
        {
            // Another day may have been chosen meanwhile.
            if (this == null || asked != CachedED) return;
            ClubDoor.Mine.club.MiscClubData?.SetRecentClubInfoFromLeaderboardResponse(reply, asked.GetEventID()!);
            _CachedResponse = reply;
            SetupEventDetails(asked, reply);
        });
    }

    void SetupEventDetails(EventDefinition day, ClubGetLeaderboardResponse reply)
    {
        _Nothing.Active = _Collect.Node.Active = false;
        _Left.Active = _Right.Active = true;
        _Day.Set(day, reply, Play);
        _Rankings.Set(day, reply);
        OnEventUpdated?.Invoke();
    }

    void Play() => EventActivity.Start(GetTopMostScreenManager(), CachedED!);

    // Last time's rewards come first.
    void SetupCollectButton(EventDefinition last, ClubGetLeaderboardResponse reply)
    {
        _CachedResponse = reply;
        _Left.Active = _Right.Active = false;
        _Collect.Node.Active = true;
        var wasAvailable = User.UserProgressionData.ChampionshipMatchAvailable();
        _Collect.Set(this, last, reply, () =>
        {
            if (!wasAvailable && User.UserProgressionData.ChampionshipMatchAvailable()) GetTopMostScreenManager().OpenDialog<DialogTitleMatchAvailable>(dialog => dialog.Setup(null));
            if (this != null) OnInit();
        });
    }

    void Say(string why)
    {
        _Left.Active = _Right.Active = false;
        _Nothing.Active = true;
        _Why.Text = GetString(why);
    }

    public void OpenChat() => ClubDoor.OpenChat(this, _NavChatAlert);
    public void OnClickHelp() => GetTopMostScreenManager().OpenDialog<DialogClubHelp>(dialog => dialog.Set());

    public void OnClickMyClub()
    {
        ClubsMyClub.ShouldCheckForEvent = false;
        GetTopMostScreenManager().OpenScreen(ClubsMyClub.SCREEN_NAME, true);
        App.GameSoundManager.PlayUISelect();
    }

    public void OnClickBack()
    {
        GetTopMostScreenManager().OpenScreen("ScreenHome", true);
        App.GameSoundManager.PlayUIBack();
    }

    public override bool OnBackButtonPressed()
    {
        OnClickBack();
        return true;
    }
}

/// <summary>A day of the club's week.</summary>
public sealed class FETabClubDay : Component
{
    public Toggle _Tab = null!;
    Action? choose;

    public void Set(EventDefinition day, bool isChosen, Action choose)
    {
        this.choose = choose;
        _Tab.Text = day.OverrideButtonName is { Length: > 0 } name ? name : GetString(day.EventStartDate.DayOfWeek.ToString()[..3].ToUpperInvariant());
        _Tab.Icon = day.IsActive() ? "play" : day.IsExpired() ? "check" : "clock";
        _Tab.SetQuietly(isChosen);
    }

    public void OnChange(bool isOn)
    {
        if (!isOn || choose == null) return;
        AppManager.Instance.GameSoundManager.PlayUITab();
        choose();
    }
}

/// <summary>The day itself: what to do, how long, and how the club stands.</summary>
public sealed class ClubEventContainer : Component
{
    const int InTheRace = 3;

    public Label _TextHeader = null!, _TextTitle = null!, _Timer = null!, _TextNextWinPoints = null!, _TextMyPoints = null!, _TextClubPoints = null!, _TextRank = null!, _Lock = null!;
    public Button? _Play;
    public Button? _Bonus;
    public Node? _Accolades, _Race;
    public Image? _Accolade;
    public ClubRaceRow? _RaceRow;

    EventDefinition _EventDefinition = null!;
    Action? play;
    double nextSecond;
    bool wasRunning;

    static AppManager App => AppManager.Instance;

    public void Set(EventDefinition ed, ClubGetLeaderboardResponse? response, Action? play)
    {
        (_EventDefinition, this.play) = (ed, play);
        _TextHeader.Text = ed.ClubEventName;
        var (club, me) = (response?.ClubMe, response?.Me);
        var isIn = ClubDoor.Mine.UserHasValidClubData();
        _TextRank.Text = isIn && club is { Points: not 0 } ? club.Position.ToString() : "-";
        _TextClubPoints.Text = isIn ? (club?.Points ?? 0).ToString("N0") : "--";
        _TextMyPoints.Text = isIn ? (me?.Points ?? 0).ToString("N0") : "--";
        _Bonus.SafeSetActive(ed.IsActive() && ed.GetWheelhouses(null).Count > 0);
        ShowAccolades(ed);
        ShowRace(response);
        ShowWay();
        nextSecond = 0;
    }

    void ShowWay()
    {
        wasRunning = _EventDefinition.IsActive();
        var isLocked = EventActivity.LockOf(_EventDefinition);
        _Play.SafeSetActive(wasRunning && play != null && isLocked == null);
        if (_Play != null) _Play.Text = EventActivity.CallFor(_EventDefinition);
        _Lock.Node.Active = wasRunning && isLocked != null;
        _Lock.Text = isLocked ?? "";
        var points = wasRunning ? _EventDefinition.GetEventConfig()?.GetExpectedPoints() ?? 0 : 0;
        _TextNextWinPoints.Node.Active = points > 0;
        _TextNextWinPoints.Text = $"{GetString("Next Win")} +{points:N0}";
    }

    void ShowAccolades(EventDefinition ed)
    {
        if (_Accolades == null) return;
        _Accolades.RemoveAllChildCopies();
        if (ed.GetEventConfig()?.AccoladesActive != true || ClubDoor.Mine.club?.ClubAccolades is not { } won) return;
        foreach (var type in (string[])["Points", "Energy", "Timer", "Forgive"])
            if (won.GetHighestAccoladeTierForEvent(type, ed.GetEventID()) is { Length: > 0 } tier) _Accolades.AddCopy(_Accolade!, image => image.SafeSetImage($"Accolade{type}{tier}"));
    }

    void ShowRace(ClubGetLeaderboardResponse? response)
    {
        if (_Race == null) return;
        _Race.RemoveAllChildCopies();
        List<LeaderboardEntry> leading = [.. (response?.ClubTop ?? []).Take(InTheRace)];
        if (response?.ClubMe is { Points: > 0 } mine && !leading.Exists(entry => entry.Position == mine.Position))
        {
            if (leading.Count == InTheRace) leading.RemoveAt(InTheRace - 1);
            leading.Add(mine);
        }
        var most = leading.Count > 0 ? Math.Max(1, leading.Max(entry => entry.Points)) : 1;
        foreach (var entry in leading) _Race.AddCopy(_RaceRow!, row => row.Set(entry, most, entry.Position == response?.ClubMe?.Position));
    }

    protected override void EachFrame()
    {
        if (_EventDefinition == null || Clock.Real.Now < nextSecond) return;
        nextSecond = Clock.Real.Now + 1;
        var now = TimeManager.Now();
        var (toStart, toEnd) = (_EventDefinition.EventStartDate - now, _EventDefinition.EventEndDate - now);
        _TextTitle.Text = GetString(toEnd <= TimeSpan.Zero ? "COMPLETED CLUB EVENT" : toStart > TimeSpan.Zero ? "UPCOMING CLUB EVENT" : "ACTIVE CLUB EVENT");
        _Timer.Text = toEnd <= TimeSpan.Zero ? DateText.WriteDay(_EventDefinition.EventEndDate) : StringUtils.GetTimeRemainingLabel(toStart > TimeSpan.Zero ? toStart : toEnd);
        if (_EventDefinition.IsActive() != wasRunning) ShowWay();
    }

    public void OnClickPlay()
    {
        play?.Invoke();
        App.GameSoundManager.PlayUISelect();
    }

    public void OnClickBonus() => UIScreenManager.TopScreenManager?.OpenDialog<DialogWheelhouseInfo>(dialog => dialog.Setup(_EventDefinition));
}

/// <summary>A club on its way, beside the others.</summary>
public sealed class ClubRaceRow : Component
{
    public Label _Place = null!, _Name = null!, _Points = null!;
    public Slider _Way = null!;

    public void Set(LeaderboardEntry entry, long most, bool isMine)
    {
        (_Place.Text, _Name.Text, _Points.Text) = (entry.Position.ToString(), entry.Nickname ?? "", entry.Points.ToString("N0"));
        _Way.Value = entry.Points / (float)most;
        foreach (var label in new[] { _Place, _Name, _Points }) label.Box.Set("dim", !isMine);
        _Way.Box.Set("dim", !isMine);
    }
}
