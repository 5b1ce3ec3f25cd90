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

    /// <summary>The name that the campaign's record is saved under; null for no campaign.</summary>
    public static string? GetUserStorylineAttributesForCampaignID(string? campaignID) => campaignID switch
    {
        "1" => "FenStorylineData",
        "2" => "VexmoorStorylineData",
        "3" => "OpenStorylineData",
        "4" => "DailyCyclicalStorylineData",
        "5" => "LimitedTimeStorylineData",
        "6" => "ChampionshipStorylineData",
        _ => null
    };

    /// <summary>The definitions at the campaign's cursor; missing ones are null.</summary>
    public static void GetChapterAndStorylineDataForCampaignID(string? campaignID, out Chapter? chapterData, out Storyline? storyline,
        out StorylineConfig? storylineConfig, out StorylineSegment? storylineSegmentData, out MatchInfo? matchInfoData)
    {
        var record = GetUserStorylineDataForCampaignID(campaignID)!;
        GetChapterAndStorylineDataForCampaignChapterStorySegment(campaignID, record.CurrentChapterIndex, record.CurrentStorylineIndex, record.CurrentSegmentIndex,
            out chapterData, out storyline, out storylineConfig, out storylineSegmentData, out matchInfoData);
    }

    /// <summary>The same for any place. Segment -1 is the one that wins a lost title back.</summary>
    public static void GetChapterAndStorylineDataForCampaignChapterStorySegment(string? campaignID, int chapterIndex, int storyIndex, int segmentIndex,
        out Chapter? chapterData, out Storyline? storyline, out StorylineConfig? storylineConfig, out StorylineSegment? storylineSegmentData, out MatchInfo? matchInfoData)
    {
        chapterData = AppManager.Instance.CampaignDataList?.getByID(campaignID)?.Chapters.ElementAtOrDefault(chapterIndex);
        storyline = AppManager.Instance.StorylinesDataList?.getByID(chapterData?.StorylineReference.ElementAtOrDefault(storyIndex)?.IDProxy);
        storylineConfig = storyline?.StorylineConfig;
        storylineSegmentData = segmentIndex == -1 ? storyline?.RegainSegment : storyline?.StorylineSegment.ElementAtOrDefault(segmentIndex);
        matchInfoData = storylineSegmentData?.MatchInfo;
    }

    public static StorylineSegment? GetCurrentStorylineSegmentData(UserStorylineData record)
    {
        GetChapterAndStorylineDataForCampaignChapterStorySegment(record.CurrentCampaignID, record.CurrentChapterIndex, record.CurrentStorylineIndex, record.CurrentSegmentIndex,
            out _, out _, out _, out var segment, out _);
        return segment;
    }
}
