using Korvanta.ClubFramework;

namespace Korvanta.Home.Cards;

/// <summary>Where the player's club stands in the running event, as it was last read.</summary>
static class ClubStanding
{
    static MiscClubData? Known => User.HasClub ? User.userClubData.club?.MiscClubData : null;

    /// <summary>At once when it is known, else when the server has answered; never without a club.</summary>
    public static void Ask(Component asker, EventDefinition running, Action<MiscClubData> show)
    {
        if (Known is not { } standing || running.GetEventID() is not { } id) return;
        if (standing.bLoadedClubEventScoresRecently && standing.strClubEventRecentID == id)
        {
            show(standing);
            return;
        }
        GameActions.EventActions.GetClubEventLeaderboard(User.userClubData.clubId, id, false, reply =>
        {
            standing.SetRecentClubInfoFromLeaderboardResponse(reply, id);
            if (asker != null) show(standing);
        });
    }

    /// <summary>What was read too long ago is asked for again.</summary>
    public static void ForgetWhatIsOld(EventDefinition running)
    {
        if (Known is not { bLoadedClubEventScoresRecently: true } known || known.strClubEventRecentID != running.GetEventID()) return;
        var age = TimeManager.Now() - known.dateTimeClubInfoUpdated;
        if (age.TotalMinutes > App.Configuration.MiscAppConfig.MinutesBeforeRefetchingStaleClubEventData)
            known.bLoadedClubEventScoresRecently = false;
    }
}
