using Game.Tests.Superstars;
using Korvanta.Data;
using Korvanta.Social.Profiles;
using Korvanta.Superstars;

namespace Game.Tests.Social;

public sealed class ProfileTeamTests : SuperstarTest
{
    [Fact]
    public void A_profile_rates_the_players_own_team_as_it_is_now_and_that_of_others_as_it_fought()
    {
        var own = Own(1, stars: 2, shards: 30);
        var fought = new RosterPlayer("1", 1, "None", 9);
        Assert.Equal((5 * Rating(own), 5 * Rating(fought)), (Of(User.ID), Of("somebody")));

        static int Rating(RosterPlayer player) => player.CurrentOverallRating(null, null);

        int Of(string id) => ProfileTeam.Of(new()
        {
            ID = id,
            RosterData = new() { UnlockedPlayers = [new("1", 2, "None")] },
            PvPTeamData = new()
            {
                RosterPlayerMale1 = fought, RosterPlayerMale2 = fought, RosterPlayerMale3 = fought, RosterPlayerFemale1 = fought, RosterPlayerFemale2 = fought,
            },
        })!.Rating;
    }
}
