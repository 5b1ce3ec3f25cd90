namespace Korvanta.Modes.Story.Campaigns;

public sealed partial class StorylineDetailsItem
{
    /// <summary>Takes the match for won without playing it.</summary>
    public void PostmatchCallback()
    {
        _UserStorylineData.SetCurrentSegmentProgress(UserStorylineData.EProgress.WON);
        _UserStorylineData.MoveToNextSegment();
        _UserStorylineData.SaveStorylineData(null);
        Refresh();
    }
}
