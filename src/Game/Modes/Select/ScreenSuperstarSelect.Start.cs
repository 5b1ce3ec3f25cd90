namespace Korvanta.Modes.Select;

// From the chosen superstars to whatever the screen was opened for.
public sealed partial class ScreenSuperstarSelect
{
    readonly RosterPlayer?[] _UserRosterPlayers = new RosterPlayer?[4];

    /// <summary>The match is decided without being played.</summary>
    bool _IsQuickSim;

    /// <summary>A second tap starts no second show battle.</summary>
    bool _bBrandBattleAlreadyStarted;

    public void OnClickQuickSim() => Start(isQuickSim: true);

    public void OnClickStartGame() => Start(isQuickSim: false);

    void Start(bool isQuickSim)
    {
        _IsQuickSim = isQuickSim;
        Sounds.PlayUISelect();
        if (_StopPlayingBecauseHelp)
        {
            _StopPlayingBecauseHelp = _IsQuickSim = false;
            HelpManagerLogic.ViewingSuperstarID = _PlayerSuperstarSelectItemSpawned[0].RosterPlayer?.IDProxy ?? "";
            ExplainOnce(Helps.ThirdTitleMatchOutmatched);
            return;
        }
        if (_ShownStorylineHelp) HelpManagerLogic.MarkStepAsComplete(Helps.ChoosePVPRoster);
        switch (_CharacterSelectState)
        {
            case eCharacterSelectState.STORY_ROSTER when _IsTowerBattle: StartTowerLevel(); break;
            case eCharacterSelectState.STORY_ROSTER when _IsPVPMatch: StartPvPBattle(); break;
            case eCharacterSelectState.STORY_ROSTER: KeepStoryRoster(); break;
            case eCharacterSelectState.BRAND_BATTLE: StartBrandBattle(); break;
            case eCharacterSelectState.SINGLE_SUPERSTAR or eCharacterSelectState.TAG_TEAM when CanPay(): StartMatch(); break;
        }
    }

    /// <summary>For the next time that the screen opens to repeat the match.</summary>
    public void SetReplaySelections()
    {
        if (_InStorylineFlow) return;
        Keep(_ReplayPlayerSelection, _PlayerSuperstarSelectItemSpawned);
        Keep(_ReplayOpponentSelection, _OpponentSuperstarSelectItemSpawned);

        void Keep(List<tSortedPlayersInfo> kept, List<SuperstarSelectItem> side)
        {
            kept.Clear();
            foreach (var card in side) kept.AddRange(_RosterPlayers.Where(entry => entry._RosterPlayer.IDProxy == card.RosterPlayer?.IDProxy).Take(1));
        }
    }

    /// <summary>Tells whether this is the first match ever in a campaign that remembers it.</summary>
    public static bool CheckForFirstStorylineExperience(string? CampaignID)
    {
        var misc = User.MiscUserData;
        if (CampaignID == UserStorylineData.CAMPAIGNID_OPEN && !misc.HasUserEverPlayedOpenStoryline) return misc.HasUserEverPlayedOpenStoryline = true;
        if (CampaignID == UserStorylineData.CAMPAIGNID_DAILYCYCLICAL && !misc.HasUserEverPlayedDailyStoryline)
            return misc.HasUserEverPlayedDailyStoryline = true;
        return CampaignID == UserStorylineData.CAMPAIGNID_LIMITEDTIME && !misc.HasUserEverPlayedLimitedStoryline
            && (misc.HasUserEverPlayedLimitedStoryline = true);
    }

    PvPTeamData? Five() => _PlayerSuperstarSelectItemSpawned.ConvertAll(static card =>
        card.RosterPlayer) is [{ } man1, { } man2, { } man3, { } woman1, { } woman2]
        ? new(User.ID, User.Name, User.ClubName, man1, man2, man3, woman1, woman2, null, null, null) : null;

    void KeepStoryRoster()
    {
        var five = string.Join(',', _PlayerSuperstarSelectItemSpawned.Select(static card => card.RosterPlayer?.IDProxy).Where(static id => id != null));
        if (Story is { } story) story.SetStoryRoster(CampaignID, story.CurrentChapterIndex, story.CurrentStorylineIndex, five);
        _StoryRosterAction?.Invoke();
    }

    void StartBrandBattle()
    {
        if (_bBrandBattleAlreadyStarted || Five() is not { } five) return;
        _bBrandBattleAlreadyStarted = true;
        var roster = new BrandBattleRosterData
        {
            BrandBattleSuperstar1 = five.RosterPlayerMale1, TagTeamMember1 = five.RosterPlayerMale2, TagTeamMember2 = five.RosterPlayerMale3,
            BrandBattleFemaleSuperstar1 = five.RosterPlayerFemale1, BrandBattleFemaleSuperstar2 = five.RosterPlayerFemale2,
        };
        User.CurrentBrandBattleRosterData = roster;
        if (User.PrimeEventData != null) User.PrimeEventData.BrandBattleRosterData = roster;
        if (roster.CurrentOverallRating > User.BestBrandBattleRosterData.CurrentOverallRating)
            User.BestBrandBattleRosterData.SetToBestPossibleBrandBattleRoster(roster);
        User.SaveManagedUserData(["BestBrandBattleRosterData", "CurrentBrandBattleRosterData"], () =>
        {
            // The dialog covers the button from here on. Who lacks the energy comes back to it.
            _bBrandBattleAlreadyStarted = false;
            GetTopMostScreenManager().OpenDialog<DialogMatching>(dialog => dialog.Set(User.CurrentBrandBattleRosterData, _PreviousScreen));
        });
    }

    void StartTowerLevel()
    {
        if (Five() is not { } five) return;
        var menus = GetTopMostScreenManager();
        User.UserTowerBattleData.GetOpponentAndStartTowerBattleLevelAfterChoosingRoster(five, () =>
        {
            LaunchActionUtils._bBlockDialogsForTowerEventFlow = true;
            menus.OpenScreen(ScreenHome.SCREEN_NAME, false);
            menus.OpenDialog<DialogPVP>(static dialog => dialog.SetupForTowerBattle());
        }, () =>
        {
            Log.Error("***** failed to GetOpponentAndStartTowerBattleLevelAfterChoosingRoster");
            menus.OpenScreen(ScreenHome.SCREEN_NAME, true);
        });
    }

    void StartPvPBattle()
    {
        if (Five() is not { } five) return;
        var cost = App.Configuration.MiscAppConfig.PvPBattleSettingsData.PvPBattleMatchingLevels.GetPvPBattleStorylineEnergyCost();
        Pay(cost, "PvP Battle", () =>
        {
            List<string> changed = ["StorylineEnergyData"];
            if (!User.MiscUserData.HasUserEverPlayedPvPMatch)
            {
                User.MiscUserData.HasUserEverPlayedPvPMatch = true;
                changed.Add("MiscUserData");
            }
            User.PvPTeamData = five;
            changed.Add("PvPTeamData");
            GameActions.StoreActions.SaveAttributes(changed, () =>
            {
                if (_IsPVPRematch && RematchOpponentID != null)
                    GameActions.GameActions.CreateRematchGame(RematchOpponentID, battle => ShowBattle(battle, cost));
                else
                    GameActions.GameActions.StartRandomPvPBattle(battle => ShowBattle(battle, cost), null, () => GiveBack(cost));
            });
        });
    }

    /// <summary>A battle against somebody known: a friend, or the last rival again.</summary>
    public void ChooseFiveAgainst(string? opponentId)
    {
        RematchOpponentID = opponentId;
        SetMode(eCharacterSelectState.STORY_ROSTER, ScreenHome.SCREEN_NAME, null, null, true, true, false);
    }

    void ShowBattle(PvPBattleData? battle, int cost)
    {
        if (battle == null) GiveBack(cost);
        else GetTopMostScreenManager().OpenDialog<DialogPVP>(dialog => dialog.Setup(battle));
    }

    /// <summary>Nobody was found: the energy comes back, however often it must be asked for.</summary>
    void GiveBack(int cost)
    {
        if (cost < 1)
        {
            OnClickBack();
            return;
        }
        var attempt = 0;
        Send();

        void Send() => User.StorylineEnergyData.UseEnergy(-cost, "storyline", "PvP Battle refund no match", isDone =>
        {
            if (!isDone) GameActions.StoreActions.OfferRetry(ref attempt, Send);
            else
            {
                GameActions.StoreActions.SaveAttributes(["StorylineEnergyData"], null);
                OnClickBack();
            }
        });
    }

    /// <summary>Goes on once the server has taken the energy; who has too little is offered more.</summary>
    void Pay(int cost, string what, Action paid)
    {
        if (cost < 1) paid();
        else if (User.StorylineEnergyData.GetCurrentEnergy() < cost) OfferEnergy(cost);
        else User.StorylineEnergyData.UseEnergy(cost, "storyline", what, isDone =>
        {
            if (isDone) paid();
        });
    }

    void OfferEnergy(int wanted) => GetTopMostScreenManager().OpenDialog<DialogBuyEnergyRefill>(dialog => dialog.SetStorylineEnergy(true, null, wanted));
}
