namespace Korvanta.Modes.Story;

public static partial class StorylineManager
{
    static StorylineWinLimitConfig Limits => AppManager.Instance.Configuration.StorylineWinLimitConfig;

    /// <summary>Wins left today; tries in the daily events, where the whole chapter counts.</summary>
    public static SecureInt DailyWinsRemaining(SecureString campaignID, SecureInt chapterIndex, SecureInt storylineIndex)
    {
        var record = GetUserStorylineDataForCampaignID(campaignID)!;
        switch ((string?)campaignID)
        {
            case "4": return Limits.DailyCyclicalChapterAttemptsLimitPerDay - record.GetDailyChapterTriesCount(chapterIndex);
            case "5":
                GetChapterAndStorylineDataForCampaignID(campaignID, out _, out _, out var config, out _, out _);
                var isOnce = config?.LimitedTimeStoryDisableReplay == true;
                int today = isOnce ? 1 : Limits.LimitedTimeStorylineWinLimitDaily, inAll = isOnce ? 1 : GetLimitedStoryAllTimeLimit(campaignID, chapterIndex);
                return Math.Min(Math.Max(today - record.GetDailyStorylineWinCount(chapterIndex, storylineIndex), 0),
                    Math.Max(inAll - record.GetAllTimeStorylineWinCount(chapterIndex, storylineIndex), 0));
            default: return Limits.CampaignStorylineReplayWinLimitPerDay - record.GetDailyStorylineWinCount(chapterIndex, storylineIndex);
        }
    }

    public static SecureInt GetLimitedStoryAllTimeLimit(SecureString campaignID, SecureInt chapterIndex) =>
        AppManager.Instance.CampaignDataList.getByID(campaignID)?.Chapters.ElementAtOrDefault(chapterIndex)?.LimitedTimeStorylineWinLimitAllTime ?? 0;

    /// <summary>A chapter of the daily events rests after each of its storylines.</summary>
    public static bool IsDailyCyclicalInCooldown(SecureString campaignID, SecureInt chapterIndex)
    {
        if ((string?)campaignID != "4") return false;
        var record = GetUserStorylineDataForCampaignID(campaignID)!;
        var finished = Enumerable.Range(0, 6).Max(i => (DateTime)record.GetStorylineProgressInfo(campaignID, chapterIndex, i, false).DateTimeLastFinished);
        return finished > DateTime.MinValue && TimeManager.Now() < finished.AddMinutes(Limits.DailyCyclicalCooldownTimeInMinutes);
    }

    /// <summary>A new day: all stories may be won again.</summary>
    public static void ResetStorylineDailyLimits()
    {
        AppManager.Instance.UserData.MiscUserData.MostRecentStoryResetTime = TimeManager.Now();
        GameActions.StoreActions.SaveAttributes(["MiscUserData"], null);
    }
}
