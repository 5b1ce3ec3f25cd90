using Korvanta.GameServer;

namespace Korvanta.GameActions;

// What is still being built answers a frame later. A member goes when the real one is there.

public static partial class AwardActions
{
    /// <summary>Set while a screen manager can show what was won.</summary>
    public static UIScreenManager? _UIScreenManager { get; set; }

    public static void AwardRewardsWithSave(List<RewardData> rewards, Action? callback, List<string>? optionalAttributes, string key) => MainThread.Post(() => callback?.Invoke());
}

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

public static partial class StoreActions
{
    public static void OpenListRewardBox(UIScreenManager? sm, List<RewardBox?> rBoxes, List<string> attributesToSave, Action<List<RewardData>>? callback, string strHow, bool dontShowRewardsDialog) =>
        SaveAttributes(attributesToSave, () => callback?.Invoke([]));

    public static void BuyRewardBox(UIScreenManager? sm, RewardBox rBox, List<string> attributesToSave, Action<bool>? callback, string strHow, bool dontShowRewardsDialog, bool showRewardChestAnimation)
    {
        if (sm != null) NotOpenYet.Show(sm);
        MainThread.Post(() => callback?.Invoke(false));
    }
}
