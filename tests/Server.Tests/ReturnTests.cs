using Korvanta.Core;

namespace Server.Tests;

/// <summary>Somebody has looked at the days to come, and is back in his own.</summary>
public sealed class ReturnTests() : WholeGame("seasoned")
{
    [Fact]
    public void What_was_done_ahead_holds_nobody_up()
    {
        var ahead = TimeSpan.FromDays(3);
        Start();
        Pass(ahead);
        Start();
        User.StorylineEnergyData.UseEnergy(User.StorylineEnergyData.GetCurrentEnergy(), null, null, null);
        User.FenStorylineData.IncrementStorylineWins(0, 0);
        User.FenStorylineData.SaveStorylineData(null);
        Rest();

        Pass(-ahead);
        Start();
        Assert.Equal(0, User.StorylineEnergyData.GetCurrentEnergy());
        Assert.Equal(0, User.FenStorylineData.GetDailyStorylineWinCount(0, 0));
        Pass(TimeSpan.FromHours(2));
        Start();
        Assert.True(User.StorylineEnergyData.GetCurrentEnergy() > 0);
    }
}
