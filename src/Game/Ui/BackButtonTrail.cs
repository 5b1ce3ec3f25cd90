namespace Korvanta.Ui;

/// <summary>The screens that the player came through, and how some of them stood, so that they can be opened as they were.</summary>
public sealed class BackButtonTrail
{
    public const int MAX_BACK_ACTIONS = 8;

    const string Home = "ScreenHome";

    readonly Stack<string> _BackTrail = [];
    int _BackActions;
    string _PreviouslyPoppedScreen = Home;

    ScreenSuperstarSelect.eCharacterSelectState superstarSelectState;
    string? superstarSelectPreviousScreen, superstarSelectCampaignID, screenStoreTab, dailyStoreTab;
    MatchInfo? superstarSelectMatchInfo;

    public SuperstarFilter superstarSelectFilterType { get; private set; } = new();
    public List<RosterPlayer>? screenSuperstarProfileSortedList { get; set; }
    public int screenSuperstarProfileOverallImprovementAmt { get; set; }

    /// <summary>The screen last taken off the trail.</summary>
    public string PreviouslyPoppedScreen => _PreviouslyPoppedScreen;

    /// <summary>Home ends every trail.</summary>
    public void AddToTrail(string? screenName)
    {
        if (string.IsNullOrEmpty(screenName)) return;
        if (screenName == Home) ResetTrail();
        else if (!_BackTrail.TryPeek(out var last) || last != screenName) _BackTrail.Push(screenName);
    }

    public void ResetTrail()
    {
        if (_BackTrail.Count > 0)
        {
            _BackTrail.Clear();
            _BackActions = 0;
        }
        _PreviouslyPoppedScreen = Home;
    }

    /// <summary>Whoever keeps going back ends at home.</summary>
    public string PopPreviousScreen()
    {
        if (_BackActions > MAX_BACK_ACTIONS) ResetTrail();
        if (!_BackTrail.TryPop(out var screen)) return _PreviouslyPoppedScreen = Home;
        _BackActions++;
        return _PreviouslyPoppedScreen = screen;
    }

    public void OpenPreviousScreen(UIScreenManager? ScreenManager)
    {
        if (ScreenManager == null || _PreviouslyPoppedScreen == "") return;
        switch (_PreviouslyPoppedScreen)
        {
            case "ScreenSuperstarSelect": Open<ScreenSuperstarSelect>(true, Restore); break;
            case "ScreenStore": Open<ScreenStore>(false, screen => screen.SetStartTab(screenStoreTab ?? "")); break;
            case "DialogDailyStore": Open<DialogDailyStore>(false, screen => screen.ForceTab(dailyStoreTab)); break;
            case "ScreenSuperstars": Open<ScreenSuperstars>(false, screen => screen.SetCachedReturn(superstarSelectFilterType)); break;
            default: ScreenManager.OpenScreen(_PreviouslyPoppedScreen, true); break;
        }

        void Open<T>(bool animate, Action<T> restore) where T : UIScreen => ScreenManager.OpenScreenWithCallback<T>(_PreviouslyPoppedScreen, animate, screen =>
        {
            if (screen != null) restore(screen);
        }, false);
    }

    public void SetScreenSuperstarSelectMode(ScreenSuperstarSelect.eCharacterSelectState state, string? previousScreen) =>
        (superstarSelectState, superstarSelectPreviousScreen) = (state, previousScreen);

    public void SetScreenSuperstarSelectModeAndMatchInfo(ScreenSuperstarSelect.eCharacterSelectState state, MatchInfo? matchinfo, string? campaignID) =>
        (superstarSelectState, superstarSelectMatchInfo, superstarSelectCampaignID) = (state, matchinfo, campaignID);

    public void SetScreenSuperstarFilterType(SuperstarFilter FilterType) => superstarSelectFilterType = FilterType;
    public void SetScreenStoreTab(string? screenName) => screenStoreTab = screenName;
    public void SetDailyStoreTab(string? screenName) => dailyStoreTab = screenName;

    void Restore(ScreenSuperstarSelect screen)
    {
        if (superstarSelectPreviousScreen == "ScreenStoryline")
            screen.SetModeAndMatchInfoForCampaign(superstarSelectState, superstarSelectMatchInfo, superstarSelectCampaignID);
        else screen.SetMode(superstarSelectState, superstarSelectPreviousScreen, null, null, false, false, false);
    }
}
