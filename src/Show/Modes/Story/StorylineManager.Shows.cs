namespace Korvanta.Modes.Story;

// Each chapter wears the ink of the show that most of its opponents come from.
public static partial class StorylineManager
{
    /// <summary>Whom the chapter leads to: the opponents of its last match.</summary>
    public static List<PlayerData> GetStarsOfChapter(string? campaignID, int chapter)
    {
        List<MatchInfo> matches = [];
        GetChapterMatchInfos(campaignID, chapter, matches);
        return matches.LastOrDefault()?.GetOpponents() ?? [];
    }
}
