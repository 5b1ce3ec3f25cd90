using Korvanta.ClubFramework;

namespace Korvanta.Social;

// The player's own record in his club.
public partial class UserClubData
{
    public void AddClubPoints(long valueToBeAddedToClubPoints, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.clubPoints = (long)member.clubPoints + valueToBeAddedToClubPoints, saveDataToServer, callback, saveHeadless);

    public void AddLifetimeLoyaltyPoints(long valueToBeAdded, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.lifetimeLoyaltyPoints = (long)member.lifetimeLoyaltyPoints + valueToBeAdded, saveDataToServer, callback, saveHeadless);

    public void UpdateClubMemberActiveTime(bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.updatedAt = TimeManager.Now(), saveDataToServer, callback, saveHeadless);

    public void SetClubMemberJoinDate(DateTime joinDate, bool saveDataToServer, Action<bool>? callback, bool saveHeadless) =>
        Change(member => member.joinDate = joinDate, saveDataToServer, callback, saveHeadless);

    public bool CanJoinNewClubCheckIfUserBelongsToClub() => !Club.IsUserAMemberOfClub(Me.ID ?? "", club);
    public bool CanUserCreateClubInvitation() => !string.IsNullOrEmpty(club?.id) && !club.MemberLimitReached();

    void Change(Action<ClubMember> change, bool save, Action<bool>? callback, bool isQuiet)
    {
        if (string.IsNullOrEmpty(club?.id)) return;
        if (OwnMember is { } member) change(member);
        if (save) GameActions.ClubActions.SaveUserClubMemberAttribute(Me, isQuiet, callback);
    }
}

public partial class UserClubEventData
{
    /// <summary>Another event begins: what was counted belongs to the one before.</summary>
    public void UpdateEventID(string eventID)
    {
        var app = AppManager.Instance;
        if (EventID != null && EventID != eventID)
        {
            if (app.Configuration.EventsList.GetEventByID(EventID)?.GetEventConfig() is { } kind)
                GameAnalytics.ReportClubEventThatWasActiveNowCompleteForThisUser(EventID, kind.TypeProxy, Score, TotalGamesPlayed);
            Reset();
            if (app.UserData.userClubData.club?.ClubAccolades is { } accolades && accolades.HasForgiveAccoladeForEvent(eventID))
                NumberOfRemainingStreakLossForgives = accolades.GetForgiveAccoladeValueForEvent(eventID);
        }
        EventID = eventID;
    }

    public static SecureString MatchTypeToEventType(MatchType type) => type == MatchType.PrimeEventSimulation ? EventConfig.EventType.PRIME : EventConfig.EventType.Any;

    public static bool ActiveGameIsForClubEvent(GameData? activeGame, EventDefinition? activeEvent)
    {
        if (activeGame == null || activeEvent == null || !AppManager.Instance.UserData.userClubData.UserHasValidClubData()) return false;
        var now = TimeManager.Now();
        return activeEvent.EventStartDate <= now && now <= activeEvent.EventEndDate && activeEvent.GetEventConfig()?.TypeProxy == MatchTypeToEventType(activeGame.Matchup).getValue();
    }
}
