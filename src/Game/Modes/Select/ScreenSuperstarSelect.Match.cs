namespace Korvanta.Modes.Select;

// A match in the ring. One of a story counts as lost until it is won, but not before its energy is paid.
public sealed partial class ScreenSuperstarSelect
{
    bool CanPay()
    {
        if (_HasCostToPlay && User.StorylineEnergyData.GetCurrentEnergy() < _PlayCost)
        {
            _IsQuickSim = false;
            OfferEnergy(_PlayCost);
            return false;
        }
        var settings = App.Configuration.MiscAppConfig;
        if (!_IsQuickSim || User.IsEnoughCurrency(settings.StorylineQuickSimCurrencyTypeIDProxy, settings.StorylineQuickSimCostProxy)) return true;
        _IsQuickSim = false;
        GetTopMostScreenManager().OpenDialog<DialogNotEnoughCurrency>(static dialog => dialog.Set([ECurrencyType.SOFT], null));
        return false;
    }

    void StartMatch()
    {
        var opponents = new RosterPlayer?[4];
        for (var i = 0; i < _PlayerSuperstarSelectItemSpawned.Count; i++)
            (_UserRosterPlayers[i], opponents[i]) = (_PlayerSuperstarSelectItemSpawned[i].RosterPlayer, _OpponentSuperstarSelectItemSpawned[i].RosterPlayer);
        var places = _PlayerSuperstarSelectItemSpawned.Count;
        if (_UserRosterPlayers.Take(places).Concat(opponents.Take(places)).Contains(null)) return;
        if (_MatchInfo != null && Story is { } story)
        {
            Pay(_HasCostToPlay ? _PlayCost : 0, "play", () => StartStoryMatch(story, _MatchInfo.UserWrestler, places, opponents));
            return;
        }
        SetReplaySelections();
        CleanUpAudio();
        StartGameUtils.StartStandardZRWGame(_UserRosterPlayers, opponents, false, true, places > 1, false, false, false, false);
    }

    void StartStoryMatch(UserStorylineData story, WrestlerData[] slots, int places, RosterPlayer?[] opponents)
    {
        if (_HasCostToPlay) story.IncrementStorylineTries(CampaignID, story.CurrentChapterIndex, story.CurrentStorylineIndex);
        story.HasStorylineMatchInProgress = true;
        story.SetCurrentSegmentProgress(UserStorylineData.EProgress.LOST);
        // Guests fight without the player's skills.
        var isOwn = Enumerable.Range(0, places).Select(place => slots.ElementAtOrDefault(place)?.Type != "Franchise").ToArray();
        for (var i = 0; i < places; i++)
            if (isOwn[i]) story.AddWrestlerUsedInMatch(story.CurrentStorylineIndex, story.CurrentSegmentIndex, i, _UserRosterPlayers[i]!.IDProxy!);

        List<string> changed = [];
        var isDefending = story.CanTheUserPotentiallyLoseAChampionshipInTheCurrentMatchOuterShellOnly()
            && !User.UserStorylineData.bIsInRegainChampionshipSegment;
        var isChallenging = !isDefending && story.CanTheUserPotentiallyWinAChampionshipInTheCurrentMatchOuterShellOnly();
        if (isDefending)
        {
            // The title lies between the two until the bell.
            foreach (var player in _UserRosterPlayers.Take(places)) player!.TitleHeld = EChampionship.None;
            changed.Add("RosterData");
        }
        if (StorylineManager.GetUserStorylineAttributesForCampaignID(CampaignID) is { } name) changed.Add(name);
        if (_HasCostToPlay) changed.Add("StorylineEnergyData");
        if (CheckForFirstStorylineExperience(CampaignID)) changed.Add("MiscUserData");
        GameActions.StoreActions.SaveAttributes(changed, () =>
        {
            CleanUpAudio();
            var isSecondOwn = places > 1 && isOwn[1];
            if (!_IsQuickSim)
                StartGameUtils.StartStandardZRWGame(_UserRosterPlayers, opponents, true, isOwn[0], isSecondOwn, isDefending, isChallenging, false, false);
            else
            {
                NetworkPopupsManager.ShowNetworkProgress();
                StartGameUtils.StartQuickSimZRWGame(this, _UserRosterPlayers, opponents, true, isOwn[0], isSecondOwn);
            }
        });
    }
}
