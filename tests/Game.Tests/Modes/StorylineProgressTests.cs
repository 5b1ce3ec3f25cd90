using Game.Tests.Ui;

namespace Game.Tests.Modes;

public sealed class StorylineProgressTests : FrontEndWorld
{
    [Theory]
    [InlineData("WWWL.", "WON", true, false)]
    [InlineData("WWW..", "WON", false, true)]
    [InlineData("WWWWW", "WON_PERFECT", true, false)]
    [InlineData("WLLL.", "LOST", false, false)]
    [InlineData("WWL..", "INCOMPLETE", false, false)]
    public void Results_make_a_story(string results, string progress, bool isRewardDue, bool mayBecomePerfect)
    {
        Play(results);
        Assert.Equal(progress, Record.UpdateStorylineProgress("1", 0, 0));
        Assert.Equal((isRewardDue, mayBecomePerfect, progress == "LOST"), (Record.ShouldCollectReward(), Record.HasWonPerfectPossible(), Record.IsCurrentStorylineFailed()));
    }

    [Fact]
    public void What_was_reached_once_stays_unless_it_gets_better()
    {
        var seen = new List<string>();
        foreach (var results in new[] { "LLL..", "WWWL.", "LLL..", "WWWWW", "WWWL." })
        {
            Play(results);
            Record.UpdateStorylineProgress("1", 0, 0);
            seen.Add(Record.GetStorylineProgress("1", 0, 0));
        }
        Assert.Equal(["LOST", "WON", "WON", "WON_PERFECT", "WON_PERFECT"], seen);
    }

    /// <summary>Five matches, of which three must be won.</summary>
    void Play(string results)
    {
        var story = App.StorylinesDataList.Storylines[0];
        (story.StorylineConfig.WinsRequiredForCompletionProxy, story.StorylineSegment) = ("3", [new(), new(), new(), new(), new()]);
        Results(results);
    }
}
