using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Select;

// The screen is built anew for each mode: its places, who fills them at first, and below them who else might.
public sealed partial class ScreenSuperstarSelect
{
    const int LOADED_SUPERSTAR_COUNT = 15;

    public SuperstarRewardItemScrollRecycler _Recycler = null!;
    public RewardItem _RewardItem = null!;

    /// <summary>A place beside the opponents, and one of five.</summary>
    public SuperstarSelectItem _SuperstarSelectItem = null!, _RosterSlotItem = null!;
    public ImageLoaderHelper? _ILH;
    public Node? _SelectionRow, _UserRow, _OpponentRow, _SelectRow_RosterItem, _Row1, _Row2;
    public Versus? _Ground;
    public Label? _TitleLabel;
    public Button? _PlayButton, _QuickSimButton, _BackButton;
    public Label? _PlayNote;
    public Node? _ResignTransform, _CostInfo, _QuickSimInfo, _MatchupOverallItem, _MatchupRosterItem;
    public Label? _CostText, _RosterMatchCountText;

    /// <summary>One for each <see cref="EStyle"/>: those that wait in the story are shown.</summary>
    public List<Image> _ActiveStyleSprites = [];

    // Show battles
    public Node? _BrandBattleInfo, _BrandBattle_WinStreakTransform, _MatchupWheelhouseLootItem;
    public Label? _BrandBattle_WinStreakText, _BrandBattle_NextWinValueText, _MatchupLootText;

    bool _HasCostToPlay;
    int _PlayCost;

    bool IsStory => !_IsPVPMatch && !_IsTowerBattle;

    static StorylineReference? CurrentReference => Story is not { } story ? null
        : App.CampaignDataList?.GetChapter(CampaignID, story.CurrentChapterIndex)?.StorylineReference.ElementAtOrDefault((int)story.CurrentStorylineIndex);

    IEnumerable<RewardItem> ListCards
    {
        get
        {
            foreach (var node in _Recycler._SpawnParent.Children)
                if (node.Get<RewardItem>() is { } card) yield return card;
        }
    }

    /// <summary>The running event makes some superstars worth more here.</summary>
    internal static bool IsPartOfEvent(eCharacterSelectState state, bool isPvP, bool isTower)
    {
        var running = App.Configuration.EventsList?.GetActiveEvent();
        if (running == null) return false;
        if (running.IsType(EventConfig.EventType.PRIME)) return state == eCharacterSelectState.BRAND_BATTLE;
        if (state == eCharacterSelectState.BRAND_BATTLE || !User.userClubData.UserHasValidClubData()) return false;
        if (running.IsType(EventConfig.EventType.PVP)) return isPvP;
        if (running.IsType(EventConfig.EventType.TOWER)) return isTower;
        return !isPvP && !isTower && CampaignID is { } campaign
            && (running.IsType(EventConfig.EventType.LIMITEDTIME) && campaign == UserStorylineData.CAMPAIGNID_LIMITEDTIME
            || running.IsType(EventConfig.EventType.DAILYCYCLICAL) && campaign == UserStorylineData.CAMPAIGNID_DAILYCYCLICAL);
    }

    public void Refresh()
    {
        Clear();
        // Before the lessons that follow are marked as learnt.
        var isOwnChoice = IsFirstRosterOwnChoice();
        _TitleLabel.SafeSetText(Title());
        if (!_InStorylineFlow && _PlayButton != null) _PlayButton.Text = GetString("Play");
        _ResignTransform.SafeSetActive(_InStorylineFlow && !IsFive);
        ShowPrices();
        if (_CharacterSelectState == eCharacterSelectState.INVALID) return;

        _SelectionRow.SafeSetActive(!IsFive);
        _MatchupOverallItem.SafeSetActive(!IsFive);
        var odds = _MatchupOverallItem?.Get<Box>();
        if (odds != null) odds.Zoom = _CharacterSelectState == eCharacterSelectState.TAG_TEAM ? 0.8f : 1;
        _SelectRow_RosterItem.SafeSetActive(IsFive);
        _MatchupRosterItem.SafeSetActive(_CharacterSelectState == eCharacterSelectState.STORY_ROSTER && IsStory);
        _BrandBattleInfo.SafeSetActive(_CharacterSelectState == eCharacterSelectState.BRAND_BATTLE);
        var roster = _CharacterSelectState == eCharacterSelectState.STORY_ROSTER ? CurrentRoster : null;
        if (_CharacterSelectState == eCharacterSelectState.STORY_ROSTER) ShowStory(roster);
        if (_CharacterSelectState == eCharacterSelectState.BRAND_BATTLE) ShowWinStreak();
        ShowRewardBonus();
        MakeSlots(roster);

        CreateSortedListOfValidPlayers();
        if (this == null) return; // too few for the tower: the store has opened
        SetPlayerSlots();
        if (_CharacterSelectState != eCharacterSelectState.STORY_ROSTER) SetOpponentSlots();
        if (IsFive) OpenFive(_IsTowerBattle ? !shouldAutopopulateTowerPlayers() : isOwnChoice);
        _Recycler.OnInit(_RewardItem, _RosterPlayers, LOADED_SUPERSTAR_COUNT, 1, ShowCard, isVertical: false);
        RefreshValidPlayers(_LastSlotSelectedIndex, _CharacterSelectState == eCharacterSelectState.STORY_ROSTER);
        UpdatePlayButton();
        UpdateOverallRating();
    }

    /// <summary>The rule for the five of the running story, a battle or the tower; null where there is none.</summary>
    StorylineRoster? CurrentRoster
    {
        get
        {
            var id = _IsPVPMatch ? "Standard" : _IsTowerBattle ? "TowerBattleStandard" : CurrentReference?.StorylineRosterIDProxy;
            var roster = App.CampaignDataList.StorylineRosterData.getByID(id);
            return _IsTowerBattle && !_IsPVPMatch ? roster?.With(User.UserTowerBattleData.GetRosterSelectionRestrictionIDForCurrentLevel()) : roster;
        }
    }

    static Restriction? RestrictionOf(string? id) =>
        id is null or "" or "None" or "NoneTrigger" ? null : App.StorylinesDataList.MatchRestrictionsList.getByID(id);

    string Title() => _CharacterSelectState switch
    {
        eCharacterSelectState.BRAND_BATTLE => GetString("Tap Superstar to Select"),
        eCharacterSelectState.STORY_ROSTER when _IsTowerBattle
            && RestrictionOf(User.UserTowerBattleData.GetRosterSelectionRestrictionIDForCurrentLevel()) is { DisplayName: { Length: > 0 } rule } => rule,
        eCharacterSelectState.STORY_ROSTER => GetString("Tap Superstar to Swap In"),
        _ => GetString("Tap Superstar to Swap"),
    };

    /// <summary>A second call on the same screen builds everything again.</summary>
    void Clear()
    {
        foreach (var row in new[] { _UserRow, _OpponentRow, _Row1, _Row2 }) row.RemoveAllChildCopies();
        _PlayerSuperstarSelectItemSpawned.Clear();
        _OpponentSuperstarSelectItemSpawned.Clear();
        (_LastSlotSelectedIndex, _HasEnoughEligibleSuperstars, _HasCostToPlay, _PlayCost, _PlayerSlotSelected) = (0, true, false, 0, true);
        _NotEnoughSuperstarsPanel.SafeSetActive(false);
    }

    /// <summary>A story takes its energy with the first match. A simulated result has its price, too.</summary>
    void ShowPrices()
    {
        _CostInfo.SafeSetActive(false);
        var isQuick = _MatchInfo != null
            && StorylineManager.QuickSimAllowed(CurrentReference?.QuickSimTypeProxy ?? StorylineManager.QUICKSIM_NEVERAVAILABLE, CampaignID!);
        _QuickSimInfo.SafeSetActive(isQuick);
        if (isQuick && _QuickSimButton != null)
        {
            var settings = App.Configuration.MiscAppConfig;
            _QuickSimButton.Icon = CurrencyIcon.Of(settings.StorylineQuickSimCurrencyTypeIDProxy) ?? "";
            _QuickSimButton.Text = $"{settings.StorylineQuickSimCostProxy}";
        }
        if (_MatchInfo == null || Story is not { } story
            || story.CurrentSegmentIndex != 0 && !(User.UserStorylineData.bIsInRegainChampionshipSegment && (int)story.CurrentSegmentIndex < 0))
            return;
        (_HasCostToPlay, _PlayCost) = (true, StorylineManager.GetEnergyCost(CampaignID, story.CurrentChapterIndex, story.CurrentStorylineIndex));
        _CostText.SafeSetText(GetStringFormat("{0} energy", _PlayCost));
        _CostInfo.SafeSetActive(true);
    }

    /// <summary>Which styles wait in the matches to come, and whom the story admits.</summary>
    void ShowStory(StorylineRoster? roster)
    {
        var rule = RestrictionOf(roster?.RestrictionID)?.DisplayName;
        _RosterMatchCountText.SafeSetActive(IsStory && !string.IsNullOrEmpty(rule));
        _RosterMatchCountText.SafeSetText(rule);
        if (!IsStory) return;
        StorylineManager.GetChapterAndStorylineDataForCampaignID(CampaignID, out _, out var story, out _, out _, out _);
        var styles = (story?.StorylineSegment ?? []).SelectMany(static segment => segment.MatchInfo.OpponentWrestler.Take(2))
            .Select(static opponent => App.PlayerDataList.getByID(opponent.WrestlerID)?.Style).ToHashSet();
        for (var i = 0; i < _ActiveStyleSprites.Count; i++) _ActiveStyleSprites[i].SafeSetActive(styles.Contains((EStyle)i));
    }

    void ShowWinStreak()
    {
        if (User.PrimeEventData is not { } record) return;
        record.UpdateWinningStreak();
        int streak = record.OverallWinStreakIndex;
        _BrandBattle_WinStreakTransform.SafeSetActive(streak > 0);
        _BrandBattle_WinStreakText.SafeSetText(GetStringFormat("{0} Win Streak", streak));
        _BrandBattle_NextWinValueText.SafeSetText($"+{App.Configuration.PrimeEventConfig.GetScoreForPrimeEventWinningStreakLen(streak + 1)}");
    }

    void ShowRewardBonus()
    {
        _ED = IsPartOfEvent(_CharacterSelectState, _IsPVPMatch, _IsTowerBattle) ? App.Configuration.EventsList.GetActiveEvent() : null;
        var wanted = _ED == null || !IsFive || _IsTowerBattle ? [] : _ED.GetWheelhouses(null);
        _MatchupWheelhouseLootItem.SafeSetActive(wanted.Count > 0);
        _MatchupLootText.SafeSetText(GetStringFormat("Use {0} for Reward Bonus",
            string.Join(", ", wanted.Select(static wheelhouse => wheelhouse.GetWhoText()))));
    }

    void MakeSlots(StorylineRoster? roster)
    {
        switch (_CharacterSelectState)
        {
            case eCharacterSelectState.BRAND_BATTLE:
                var woman = $"<color=#FF00E4>{GetString("Aurora Single")}</color>";
                string[] kinds = [GetString("Men's Single"), GetString("Men's Tag Team #1"), GetString("Men's Tag Team #2"), woman, woman];
                for (var i = 0; i < kinds.Length; i++) MakeFifth(i, kinds[i], GetString("1 Pt"), null, null);
                break;
            case eCharacterSelectState.STORY_ROSTER:
                for (var i = 0; i < MAX_PLAYERS_FOR_STORY_ROSTER; i++)
                {
                    var card = MakeFifth(i, i > 2 ? $"<color=#FF00E4>{GetString("Female")}</color>"
                        : GetString("Male"), GetString(roster?.IsSlotRequired(i) == true ? "REQUIRED" : "OPTIONAL"),
                        GetRestrictionForIndex(i, roster), OverridePlayerSlotClicked);
                    card.IsOverridePlayer = GetOverrideRestriction(i, roster) is { } rule && rule.SpecificWrestlerIDProxy != DoesntMatter;
                    card.IsPlayerClickable = Helps.TowerEventSecondRosterAutofill.Completed;
                }
                break;
            default:
                var places = _CharacterSelectState == eCharacterSelectState.TAG_TEAM ? 2 : 1;
                for (var i = 0; i < places; i++)
                {
                    Make(_UserRow, _SuperstarSelectItem, _PlayerSuperstarSelectItemSpawned, EmptyPlayerSlotClicked, PlayerInPlayerSlotClicked, "", "", null,
                        null);
                    Make(_OpponentRow, _SuperstarSelectItem, _OpponentSuperstarSelectItemSpawned, EmptyOpponentSlotClicked, _DebugMode
                        ? PlayerInOpponentSlotClicked : null, "", "", null, null);
                }
                break;
        }

        SuperstarSelectItem MakeFifth(int slot, string title, string subtitle, Restriction? rule, Action<SuperstarSelectItem>? overridden) =>
            Make(slot > 2 ? _Row2 : _Row1, _RosterSlotItem, _PlayerSuperstarSelectItemSpawned, EmptyPlayerSlotClicked, PlayerInPlayerSlotClicked, title,
                subtitle, rule, overridden);
    }

    SuperstarSelectItem Make(Node? row, SuperstarSelectItem template, List<SuperstarSelectItem> side, Action<SuperstarSelectItem> emptyClicked,
        Action<SuperstarSelectItem>? playerClicked,
        string title, string subtitle, Restriction? rule, Action<SuperstarSelectItem>? overridden)
    {
        var card = row!.AddCopy(template, made =>
            made.Setup(this, _CharacterSelectState, _DebugMode, true, emptyClicked, playerClicked, PlayerUpgraded, title, subtitle, rule, overridden));
        side.Add(card);
        return card;
    }

    /// <summary>The first open place of the five is the next to fill; without one, the first can be changed.</summary>
    void OpenFive(bool isOwnChoice)
    {
        var cards = _PlayerSuperstarSelectItemSpawned;
        foreach (var card in cards)
            if (isOwnChoice || !card.IsSuperstarState()) card.SetEmptyState_Clickable();
        var open = cards.FindIndex(static card => !card.IsSuperstarState());
        if (open >= 0) cards[open].SetEmptyState_Insert();
        _LastSlotSelectedIndex = Math.Max(0, open);
        var active = cards[_LastSlotSelectedIndex];
        if (active.IsOverridePlayer && active.RosterPlayer != null) OverridePlayerSlotClicked(active);
        SetSuperStarItemIndicator(cards, _LastSlotSelectedIndex);
        ResetTitleTextForActiveSlotInBrandBattle(_LastSlotSelectedIndex);
        _TowerAutofillTransform.SafeSetActive(_IsTowerBattle && isOwnChoice && Standard.Count > 0);
    }

    /// <summary>Newcomers fill their first roster by hand; for everybody else it is proposed.</summary>
    bool IsFirstRosterOwnChoice() => _CharacterSelectState == eCharacterSelectState.STORY_ROSTER && (_IsPVPMatch
        ? !Helps.ChoosePVPRoster.Completed && !Helps.TowerEventSecondRosterSelection.Completed
            && !App.Configuration.MiscAppConfig.PvPBattleSettingsData.PopulateFirstPvPRosterAutomatically
        : !Helps.ChooseStorylineRoster.Completed);

    void ShowCard(RewardItem card, tSortedPlayersInfo entry)
    {
        card.Setup(entry._RosterPlayer, RewardItem.eRewardType.SUPERSTAR, _ILH, OnListCardClicked, _MatchInfo != null, HealthOf(entry._RosterPlayer), true,
            false, null, null,
            IsPartOfEvent(_CharacterSelectState, _IsPVPMatch, _IsTowerBattle), true, entry._IsRestricted);
        card.ShowHealth(_IsShowingAvailablePlayersHealth);
        card.Node.Get<Button>().SafeSetInteractable(!entry._IsRestricted);
        card.Node.Active = !IsCurrentlySelectedPlayer(card);
    }

    void OnListCardClicked(RewardItem card)
    {
        PlayerClicked(card);
        if (!Helps.ChoosePVPRoster.Completed && _CharacterSelectState == eCharacterSelectState.STORY_ROSTER && _IsPVPMatch && IsReady)
            HelpManagerLogic.CreateHelpItemAt(_PlayHelpSpawnLocation);
    }

    /// <summary>What a story has left of him, in thousandths.</summary>
    int HealthOf(RosterPlayer player) => _MatchInfo?.UserWrestler.Take(2).Any(static slot => slot.Type != "Franchise") == true && Story is { } story
        ? story.GetWrestlerHealthInStoryline(player.IDProxy, story.CurrentStorylineIndex) : 1000;
}
