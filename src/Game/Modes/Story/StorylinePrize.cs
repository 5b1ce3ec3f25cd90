namespace Korvanta.Modes.Story;

/// <summary>Hands out what a storyline pays that was won, but never collected.</summary>
public static class StorylinePrize
{
    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    /// <param name="granted">The prize is the player's, and is being shown.</param>
    /// <param name="closed">He has seen it.</param>
    public static void Collect(UserStorylineData record, UIScreenManager manager, Action? granted, Action? closed)
    {
        string campaign = record.CurrentCampaignID!;
        int chapterIndex = record.CurrentChapterIndex, index = record.CurrentStorylineIndex;
        StorylineManager.GetChapterAndStorylineDataForCampaignID(campaign, out var chapter, out _, out var settings, out _, out var match);
        var progress = record.GetStorylineProgressInfo(campaign, chapterIndex, index, true);
        var isFirst = !progress.FirstTimeRewardCollected;
        var box = App.StorylineRewardDataList.GetRewardBoxForStoryline(campaign, chapter?.IDProxy, index, isFirst);
        List<string> attributes = StorylineManager.GetUserStorylineAttributesForCampaignID(campaign) is { } name ? [name] : [];

        if (settings?.SuccessfulStorylineCompletionWinsChampionship == true)
        {
            GiveTitle(record, settings, isTeam: match?.Type == "TagTeam");
            attributes.Add("RosterData");
        }
        record.SetStorylineLastFinished(campaign, chapterIndex, index);
        record.IncrementStorylineWins(chapterIndex, index);
        progress.FirstTimeRewardCollected = true;
        if (campaign == CampaignIds.Daily && User.DailyObjectiveUserData.UpdateDailyObjectiveCount(EObjectiveType.DailyStoryline, 1, ""))
            attributes.Add("DailyObjectiveUserData");
        var isForClub = StorylineManager.DoesClubCount(campaign);
        var winners = isForClub ? record.GetRosterPlayersUsedInWinningSegments(campaign, chapterIndex, index) : [];
        User.UserStorylineSpecialtyPackData.UpdateUserSuperstarPacks(campaign, chapterIndex, index, isFirst);
        attributes.Add("UserStorylineSpecialtyPackData");
        record.MoveToNextSegment();
        record.HasRewardToCollect = false;
        record.ResetSegmentProgressInfo();

        if (box == null) GameActions.StoreActions.SaveAttributes(attributes, () => Show([]));
        else GameActions.StoreActions.OpenRewardBox(manager, box, attributes, Show, "STORYLINE COMPLETE", false, true, null);

        void Show(List<RewardData> rewards)
        {
            int points = 0, bonus = 0, total = 0;
            if (isForClub && chapter?.StorylineReference.ElementAtOrDefault(index) is { } reference)
                GameActions.GameActions.ComputeAndSendLimitedTimeStorylineOrDailyCyclicalStorylineClubEventPoints(winners, reference, progress, out points,
                    out bonus, out total);
            granted?.Invoke();
            if (rewards.Count == 0) closed?.Invoke();
            else manager.OpenDialog<DialogRewardsEarned>(dialog =>
            {
                if (isForClub) dialog.SetWithClubPoints(points, bonus, total, rewards, "", closed, null, null, false, 0);
                else dialog.Set(rewards, "", closed, null, null);
            });
        }
    }

    static void GiveTitle(UserStorylineData record, StorylineConfig settings, bool isTeam)
    {
        for (var slot = 0; slot < (isTeam ? 2 : 1); slot++)
            if (User.RosterData.GetUnlockedPlayerById(record.GetWrestlerUsedInSegment(record.CurrentSegmentIndex, slot)) is { } winner)
                winner.TitleHeld = settings.Championship;
    }
}
