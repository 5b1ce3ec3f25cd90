using Korvanta.GameServer;
using static Korvanta.Persistence.Exchange;

namespace Korvanta.Persistence;

/// <summary>Boards of events, clubs and club events. Callers get the replies as they are.</summary>
public static class Leaderboard
{
    public static void GetEventLeaderboard(string leaderboardName, string subGroup, bool roundRobin, Action<EventLeaderboardGetResponse>? callback) =>
        Send(() => new EventLeaderboardGetRequest { LeaderboardName = leaderboardName, RoundRobin = roundRobin, SubGroup = subGroup }, callback);

    /// <summary>Adds points. The key is made anew for every call.</summary>
    public static void UpdateEventLeaderboard(string leaderboardName, long value, string subGroup, string? key, bool roundRobin, bool ignoreCheating,
        Action<bool>? callback) =>
        Send<EventLeaderboardUpdateResponse>(() => new EventLeaderboardUpdateRequest
        {
            LeaderboardName = leaderboardName,
            Key = NewKey(),
            Value = value,
            RoundRobin = roundRobin,
            SubGroup = subGroup,
            IgnoreCheating = ignoreCheating,
        }, Success(callback));

    public static void RemovePlayerEventLeaderboard(string leaderboardName, string subGroup, Action<bool>? callback) =>
        Send<EventLeaderboardRemoveResponse>(() => new EventLeaderboardRemoveRequest { LeaderboardName = leaderboardName, SubGroup = subGroup },
            Success(callback));

    public static void GetClubLeaderboard(string leaderboardKey, string subGroup, string subGroupExt, bool roundRobin,
        Action<ClubGetLeaderboardResponse>? callback, int numOfEntries = 20) =>
        Send(() => new ClubGetLeaderboardRequest
        {
            LeaderboardKey = leaderboardKey,
            RoundRobin = roundRobin,
            SubGroup = subGroup,
            SubGroupExt = subGroupExt,
            NumOfEntries = numOfEntries,
        }, callback);

    public static void GetClubLeaderboardPosition(string leaderboardKey, string subGroup, string subGroupExt, bool roundRobin,
        Action<ClubGetLeaderboardPositionResponse>? callback) =>
        Send(() => new ClubGetLeaderboardPositionRequest
        {
            LeaderboardKey = leaderboardKey,
            RoundRobin = roundRobin,
            SubGroup = subGroup,
            SubGroupExt = subGroupExt,
        }, callback);

    /// <summary>Adds the points to the event's board and, when it is named, to the club's lifetime board.</summary>
    public static void UpdateClubLeaderboard(string leaderboardKey, string? lifetimeLeaderboardKey, string subGroup, string subGroupExt,
        long preAccoladePointsEarned, long postAccoladePointsEarned, string? key, bool roundRobin, Action<bool>? callback)
    {
        SendAll(Entries, Success(callback));

        IEnumerable<SerializableRequest> Entries()
        {
            yield return Entry(leaderboardKey, subGroup, subGroupExt, roundRobin);
            if (!string.IsNullOrEmpty(lifetimeLeaderboardKey)) yield return Entry(lifetimeLeaderboardKey, "", "", false);
        }

        ClubUpdateLeaderboardRequest Entry(string board, string group, string groupExt, bool roundRobin) => new()
        {
            LeaderboardKey = board,
            Key = NewKey(),
            OriginalValue = preAccoladePointsEarned,
            Value = postAccoladePointsEarned,
            RoundRobin = roundRobin,
            SubGroup = group,
            SubGroupExt = groupExt,
        };
    }

    public static void UngroupedGetLeaderboard(string leaderboard, Action<UngroupedGetLeaderboardResponse>? callback) =>
        Send(() => new UngroupedGetLeaderboardRequest { Leaderboard = leaderboard }, callback);

    public static void UngroupedUpdateLeaderboard(string leaderboard, long value, string key, Action<bool>? callback) =>
        Send<UngroupedUpdateLeaderboardResponse>(() => new UngroupedUpdateLeaderboardRequest { Leaderboard = leaderboard, Value = value, Key = key },
            Success(callback));

    /// <summary>Whether so much of the day is over that newcomers get boards of their own.</summary>
    public static bool ShouldNewEntriesInDailyLeaderboardsGoIntoLeaderboardRoundRobin()
    {
        var now = TimeManager.Now();
        return IsLate(now - now.Date.AddTicks(-1), TimeSpan.FromDays(1));
    }

    /// <summary>The same for the week, which begins on Sunday.</summary>
    public static bool ShouldNewEntriesInWeeklyLeaderboardsGoIntoLeaderboardRoundRobin()
    {
        var now = TimeManager.Now();
        return IsLate(now - now.Date.AddDays(-(int)now.DayOfWeek), TimeSpan.FromDays(7));
    }

    static bool IsLate(TimeSpan passed, TimeSpan whole) =>
        (float)(passed / whole) > AppManager.Instance.Configuration.MiscAppConfig.PctEventCompleteBeforeLBRoundRobining;

    static string NewKey() => Guid.NewGuid().ToString();
}
