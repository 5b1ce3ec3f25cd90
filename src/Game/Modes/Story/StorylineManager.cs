namespace Korvanta.Modes.Story;

/// <summary>Where the user stands in each campaign, and what waits there.</summary>
public static partial class StorylineManager
{
    /// <summary>Null as long as nobody is signed in. Ids that name no campaign mean the open one.</summary>
    public static UserStorylineData? GetUserStorylineDataForCampaignID(SecureString? campaignID)
    {
        var user = AppManager.Instance.UserData;
        return (string?)campaignID switch
        {
            "1" => user?.FenStorylineData,
            "2" => user?.VexmoorStorylineData,
            "4" => user?.DailyCyclicalStorylineData,
            "5" => user?.LimitedTimeStorylineData,
            "6" => user?.ChampionshipStorylineData,
            _ => user?.OpenStorylineData
        };
    }

    /// <summary>The definitions at the campaign's cursor; missing ones are null.</summary>
    public static void GetChapterAndStorylineDataForCampaignID(string? campaignID, out Chapter? chapterData, out Storyline? storyline,
        out StorylineConfig? storylineConfig, out StorylineSegment? storylineSegmentData, out MatchInfo? matchInfoData)
    {
        var record = GetUserStorylineDataForCampaignID(campaignID)!;
        int segment = record.CurrentSegmentIndex;
        chapterData = AppManager.Instance.CampaignDataList?.getByID(campaignID)?.Chapters.ElementAtOrDefault(record.CurrentChapterIndex);
        storyline = AppManager.Instance.StorylinesDataList?.getByID(chapterData?.StorylineReference.ElementAtOrDefault(record.CurrentStorylineIndex)?.IDProxy);
        storylineConfig = storyline?.StorylineConfig;
        storylineSegmentData = segment == -1 ? storyline?.RegainSegment : storyline?.StorylineSegment.ElementAtOrDefault(segment);
        matchInfoData = storylineSegmentData?.MatchInfo;
    }
}
