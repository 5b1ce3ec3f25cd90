namespace Korvanta.Modes.Story;

public static partial class StorylineManager
{
    public static string GetShowOfChapter(string? campaignID, int chapter)
    {
        List<MatchInfo> matches = [];
        GetChapterMatchInfos(campaignID, chapter, matches);
        return matches.SelectMany(static match => match.GetOpponents()).GroupBy(static star => star.GetPlayerFactionString())
            .MaxBy(static show => show.Count())?.Key ?? "Fen";
    }

    public static int GetCurrentStorylineIndex(string? campaignID) => RecordOf(campaignID)?.CurrentStorylineIndex ?? 0;
    public static int GetCurrentSegmentIndex(string? campaignID) => RecordOf(campaignID)?.CurrentSegmentIndex ?? 0;
}
