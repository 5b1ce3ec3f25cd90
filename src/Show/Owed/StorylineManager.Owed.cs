namespace Korvanta.Modes.Story;

public static partial class StorylineManager
{
    public static int GetCurrentStorylineIndex(string? campaignID) => RecordOf(campaignID)?.CurrentStorylineIndex ?? 0;
    public static int GetCurrentSegmentIndex(string? campaignID) => RecordOf(campaignID)?.CurrentSegmentIndex ?? 0;
}
