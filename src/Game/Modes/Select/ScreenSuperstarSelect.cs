using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Select;

/// <summary>
/// Who fights. Every way into a match leads through here: a match of a story, an exhibition, and the five of a story, a battle, the tower or a show.
/// </summary>
public sealed partial class ScreenSuperstarSelect : UIScreen
{
    public const string SCREEN_NAME = "ScreenSuperstarSelect";
    public const int MAX_PLAYERS_FOR_SINGLES_MATCH = 2, MAX_PLAYERS_FOR_TAG_TEAM = 4, MAX_PLAYERS_FOR_BRAND_BATTLE = 5, MAX_PLAYERS_FOR_STORY_ROSTER = 5;

    /// <summary>A superstar that names nobody in a rule.</summary>
    const string DoesntMatter = "DoesntMatter";

    /// <summary>In the two modes of five, places 0 to 2 are men's, 3 and 4 women's.</summary>
    public enum eCharacterSelectState { INVALID, SINGLE_SUPERSTAR, BRAND_BATTLE, TAG_TEAM, STORY_ROSTER }

    public enum eSelectingType { STANDARD, REPLAY }

    readonly List<SuperstarSelectItem> _PlayerSuperstarSelectItemSpawned = [], _OpponentSuperstarSelectItemSpawned = [];
    eCharacterSelectState _CharacterSelectState;
    MatchInfo? _MatchInfo;
    Action? _StoryRosterAction;
    EventDefinition? _ED;
    string _PreviousScreen = ScreenHome.SCREEN_NAME;
    int _LastSlotSelectedIndex;

    // Where it was opened for a match of a story, both sides are the player's to choose, or five for another user or the tower.
    bool _InStorylineFlow, _DebugMode, _IsPVPMatch, _IsPVPRematch, _IsTowerBattle;

    // All this outlives the screen.
    public static eSortType Sorting { get; set; }
    public static eSelectingType Selection { get; set; }
    static readonly List<tSortedPlayersInfo> _ReplayPlayerSelection = [], _ReplayOpponentSelection = [];

    public eCharacterSelectState CharacterSelectState => _CharacterSelectState;

    /// <summary>Whom a rematch is against.</summary>
    public string? RematchOpponentID { get; set; }

    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;
    static GameSoundManager Sounds => App.GameSoundManager;
    static UserHelpData Helps => User.UserHelpData;
    static SecureString? CampaignID => User.UserStorylineData.CurrentCampaignID;
    static UserStorylineData? Story => StorylineManager.GetUserStorylineDataForCampaignID(CampaignID);
    static int UserLevel => App.Configuration.UserXPTable.GetLevelForUserXP(User.UserProgressionData.UserXP, User);

    bool IsFive => _CharacterSelectState is eCharacterSelectState.STORY_ROSTER or eCharacterSelectState.BRAND_BATTLE;

    /// <param name="storyRoster">The screen finds the roster by itself.</param>
    /// <param name="storyRosterCallback">Called when the five of a story are chosen.</param>
    public void SetMode(eCharacterSelectState state, string? previousScreen, StorylineRoster? storyRoster, Action? storyRosterCallback, bool isPVP,
        bool isPVPRematch, bool isTowerBattle)
    {
        (_CharacterSelectState, _StoryRosterAction, _MatchInfo) = (state, storyRosterCallback, null);
        (_IsPVPMatch, _IsPVPRematch, _IsTowerBattle) = (isPVP, isPVPRematch, isTowerBattle);
        // No story names the opponents of an exhibition.
        _DebugMode |= state is eCharacterSelectState.SINGLE_SUPERSTAR or eCharacterSelectState.TAG_TEAM;
        ShowTower();
        StorylineManager.DEBUG_ValidateCurrentStorylineData();
        (_InStorylineFlow, _PreviousScreen) = (false, previousScreen ?? ScreenHome.SCREEN_NAME);
        App.BackButtonTrail.SetScreenSuperstarSelectMode(state, previousScreen);
        if (!_DebugMode || isTowerBattle) Sorting = eSortType.STANDARD;
        Refresh();
        Listen();
    }

    public void SetModeAndMatchInfoForCampaign(eCharacterSelectState state, MatchInfo? matchinfo, string? campaignID)
    {
        if (matchinfo is not { OpponentWrestler: [var first, ..] })
        {
            Log.Error("A story match without opponents");
            return;
        }
        if (!_IsTowerBattle) Sorting = eSortType.STANDARD;
        if (App.PlayerDataList.getByID(first.WrestlerID) is { } opponent) Run(PlayOpponentAudioForStoryline(opponent, Announcement(matchinfo)));
        if (campaignID == UserStorylineData.CAMPAIGNID_CHAMPIONSHIPS && User.ChampionshipStorylineData.CurrentChapterIndex == 2)
            ExplainOnce(Helps.TitleMatchTwo);
        (_MatchInfo, _CharacterSelectState, _InStorylineFlow, _PreviousScreen) = (matchinfo, state, true, "ScreenStoryline");
        App.BackButtonTrail.SetScreenSuperstarSelectMode(state, _PreviousScreen);
        App.BackButtonTrail.SetScreenSuperstarSelectModeAndMatchInfo(state, matchinfo, campaignID);
        Refresh();
        Listen();
        PlayerUpgraded();
    }

    /// <summary>Both sides are chosen by hand.</summary>
    public void SetDebugMode(eCharacterSelectState state, string? previousScreen, bool isPVP)
    {
        _DebugMode = true;
        if (Sorting == eSortType.REVERSE_STANDARD) Sorting = eSortType.STANDARD;
        SetMode(state, previousScreen, null, null, isPVP, false, false);
        SetSuperStarItemIndicator(_PlayerSuperstarSelectItemSpawned, _LastSlotSelectedIndex);
        TurnOffSuperStarItemIndicator(_OpponentSuperstarSelectItemSpawned);
    }

    public override void OnUpdate()
    {
        if (!_IsTowerBattle) return;
        var left = User.UserTowerBattleData.GetTimeRemainingForCurrentLevel();
        _TowerTimerText.SafeSetText(left > TimeSpan.Zero
            ? GetStringFormat("Expires in {0}", User.UserTowerBattleData.GetTimeRemainingDisplayString()) : GetString("Time Expired"));
    }

    public override void OnExit()
    {
        Ignore();
        if (_MatchInfo == null) return;
        CleanUpAudio();
        if (_IsQuickSim) _IsQuickSim = false;
        else TheMenuMusicManager.StartMenuMusic(true);
    }

    /// <summary>Somebody in a place has become stronger.</summary>
    public void PlayerUpgraded()
    {
        UpdateOverallRating();
        RefreshCards();
        foreach (var card in ListCards) card.UpdateAfterImprove();
    }

    public void SetSuperStarItemIndicator(List<SuperstarSelectItem> superstarList, int activeSlot)
    {
        for (var i = 0; i < superstarList.Count; i++)
            if (i == activeSlot) superstarList[i].SetItemToActive();
            else superstarList[i].SetItemToInActive();
    }

    public void TurnOffSuperStarItemIndicator(List<SuperstarSelectItem> superstarList) => SetSuperStarItemIndicator(superstarList, -1);

    /// <summary>The game starts anew, perhaps for another player.</summary>
    internal static void Forget()
    {
        (Sorting, Selection) = (eSortType.STANDARD, eSelectingType.STANDARD);
        _ReplayPlayerSelection.Clear();
        _ReplayOpponentSelection.Clear();
    }

    void Listen()
    {
        Ignore();
        SuperstarSelectItem.HealthChangeEvent += UpdateOverallRating;
        SuperstarSelectItem.HealthChangeEvent += UpdateAvailableSuperstarsHealth;
    }

    void Ignore()
    {
        SuperstarSelectItem.HealthChangeEvent -= UpdateOverallRating;
        SuperstarSelectItem.HealthChangeEvent -= UpdateAvailableSuperstarsHealth;
    }

    static bool ExplainOnce(UserHelpStep step)
    {
        if (step.Completed) return false;
        HelpManagerLogic.DisplayDialogForStepOverride(step, "");
        HelpManagerLogic.MarkStepAsComplete(step);
        return true;
    }
}
