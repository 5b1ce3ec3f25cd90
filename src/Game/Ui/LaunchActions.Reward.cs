namespace Korvanta.Ui;

// The prize for a story that was won, and what the game has to say after it.
public sealed partial class LaunchActions
{
    bool _AllowStorylineCollect = true;
    List<RewardData> rewardsToDisplay = [];

    public void HandleRewardAndContinueStorylineCallback()
    {
        if (!_AllowStorylineCollect) return;
        _AllowStorylineCollect = false;
        var record = Campaign;
        string campaign = Story.CurrentCampaignID!;
        int chapterIndex = record.CurrentChapterIndex, storylineIndex = record.CurrentStorylineIndex;
        StorylineManager.GetChapterAndStorylineDataForCampaignID(campaign, out var chapter, out _, out var config, out _, out _);
        var progress = record.GetStorylineProgressInfo(campaign, chapterIndex, storylineIndex, true);
        var isFirstTime = !progress.FirstTimeRewardCollected;
        var box = App.StorylineRewardDataList.GetRewardBoxForStoryline(campaign, chapter?.IDProxy, storylineIndex, isFirstTime);

        var attributes = new List<string>();
        if (StorylineManager.GetUserStorylineAttributesForCampaignID(campaign) is { } name) attributes.Add(name);
        if (Story.bIsInRegainChampionshipSegment) Story.bIsInRegainChampionshipSegment = false;
        else if (config is { SuccessfulStorylineCompletionWinsChampionship: true } or { IsDefendingChampionship: true })
        {
            GiveTitle();
            attributes.Add("RosterData");
        }
        if (isFirstTime)
        {
            progress.FirstTimeRewardCollected = true;
            if (campaign == "1" && chapterIndex == 0 && storylineIndex == 0 && !User.ShouldSkipLearnToPlayFromABTest()) GameAnalytics.ReportTutorialCompleted();
        }
        record.SetStorylineLastFinished(campaign, chapterIndex, storylineIndex);
        record.IncrementStorylineWins(chapterIndex, storylineIndex);
        RememberStoryline(record);
        User.UserStorylineSpecialtyPackData.UpdateUserSuperstarPacks(campaign, chapterIndex, storylineIndex, isFirstTime);
        attributes.Add("UserStorylineSpecialtyPackData");

        var hasEarnedPoints = StorylineManager.DoesClubCount(campaign);
        var winners = hasEarnedPoints ? record.GetRosterPlayersUsedInWinningSegments(campaign, chapterIndex, storylineIndex) : [];
        record.MoveToNextSegment();
        record.HasRewardToCollect = false;
        record.ResetSegmentProgressInfo();
        if (CountObjectives(campaign)) attributes.Add("DailyObjectiveUserData");
        var wasTitleMatchOpen = User.UserProgressionData.ChampionshipMatchAvailable();

        GameActions.StoreActions.OpenListRewardBox(GetTopMostScreenManager(), box == null ? [] : [box], attributes, earned =>
        {
            int basePoints = 0, bonusPoints = 0, totalPoints = 0;
            if (hasEarnedPoints && chapter?.StorylineReference.ElementAtOrDefault(storylineIndex) is { } reference)
                GameActions.GameActions.ComputeAndSendLimitedTimeStorylineOrDailyCyclicalStorylineClubEventPoints(winners, reference, progress, out basePoints, out bonusPoints, out totalPoints);
            AppManager.RevSDKMilestoneContentRequest("storyline_complete_vgp", "storyline_complete_vgp");
            rewardsToDisplay = earned;
            OpenRewardsEarnedDialog(hasEarnedPoints, basePoints, bonusPoints, totalPoints, () => GoOnAfterRewards(record, wasTitleMatchOpen));
        }, "STORYLINE COMPLETE", true);
    }

    /// <summary>With nothing to show, the way goes on at once.</summary>
    public void OpenRewardsEarnedDialog(bool bEarnedClubPoints, int basePoints, int bonusPoints, int totalPoints, Action OnClosed)
    {
        if (rewardsToDisplay.Count == 0)
        {
            OnClosed();
            return;
        }
        GetTopMostScreenManager().OpenDialog<DialogRewardsEarned>(dialog =>
        {
            if (bEarnedClubPoints) dialog.SetWithClubPoints(basePoints, bonusPoints, totalPoints, rewardsToDisplay, "", OnClosed, null, null, false, 0);
            else dialog.Set(rewardsToDisplay, "", OnClosed, null, null);
        });
    }

    void GoOnAfterRewards(UserStorylineData record, bool wasTitleMatchOpen)
    {
        var manager = GetTopMostScreenManager();
        if (!User.UserHelpData.FirstEverMatchCompleted.Completed || User.RosterData.UnlockedPlayers.Count >= 5)
        {
            OpenStorylineScreen(record);
            if (UpsellManager.GetNextLimitedSpecialtyPackUpsellItem() is { } offer) manager.OpenDialog<DialogUpsell>(dialog => dialog.Set(offer, null));
            else if (!wasTitleMatchOpen && User.UserProgressionData.ChampionshipMatchAvailable()) manager.OpenDialog<DialogTitleMatchAvailable>(dialog => dialog.Setup(null));
        }
        else if (HasChooseFavoriteFactionDraftCurrency()) manager.OpenDialog<DialogFavoriteFaction>(dialog => dialog.Setup());
        else HandOver(GoToHomeScreen);
        ShowRateTheGameCheckPrompt();
    }

    static bool CountObjectives(string campaign)
    {
        var hasChanged = Count(EObjectiveType.AnyStoryline);
        if (campaign == "1") hasChanged |= Count(EObjectiveType.PermanentStoryline);
        if (campaign == "4") hasChanged |= Count(EObjectiveType.DailyStoryline);
        return hasChanged;

        static bool Count(SecureString type) => User.DailyObjectiveUserData.UpdateDailyObjectiveCount(type, 1, "");
    }

    public bool HasChooseFavoriteFactionDraftCurrency() => LaunchActionUtils.HasChooseFavoriteFactionDraftCurrency();
}
