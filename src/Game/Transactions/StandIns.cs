using Korvanta.GameServer;

namespace Korvanta.GameActions;

// What is still being built answers a frame later. A member goes when the real one is there.

public static partial class EventActions
{
    public static void GetPrimeEventLeaderboard(UserPrimeEventData primeEvent, Action<UserPrimeEventData, EventLeaderboardGetResponse?>? callback) =>
        MainThread.Post(() => callback?.Invoke(primeEvent, null));

    public static bool DoWeHaveBrandBattleRewardsToCollect() => false;
}

public static partial class FacebookActions
{
    public static void FacebookLogoutAccount() { }
}

public static partial class ClubActions
{
    public static bool DoWeHaveRewardsToCollect() => false;
}

public static partial class GameActions
{
    public static void ComputeAndSendLimitedTimeStorylineOrDailyCyclicalStorylineClubEventPoints(List<RosterPlayer> players, StorylineReference storylineReference,
        StorylineProgressInfo progressInfo, out int basePoints, out int bonusPoints, out int totalPoints) => basePoints = bonusPoints = totalPoints = 0;
}
