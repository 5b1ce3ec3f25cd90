using Korvanta.GameServer;

namespace Korvanta.Challenges;

public partial class UserTieredSpendingEventData
{
    static AppManager App => AppManager.Instance;

    internal TieredSpenderEvent? Event => App.Configuration.TieredSpenderEvents.GetByID(EventID);
    internal bool HasUncollected => iHighestThresholdCollected < iHighestThresholdUnlocked;

    /// <summary>Pays the next tier. Hears of the rewards when they are saved; of none when there is nothing to collect.</summary>
    public void CollectRewards(Action<List<RewardData>>? callbackFunc)
    {
        var tier = iHighestThresholdCollected + 1;
        if (Event is not { } running || !HasUncollected || running.GetRewardsForTier(tier) is not { Count: > 0 } rewards)
        {
            if (HasUncollected) Log.Error($"Tier {tier} of {EventID} has no reward: it stays to be collected");
            MainThread.Post(() => callbackFunc?.Invoke([]));
            return;
        }
        (UserRewardHistory ??= [])[tier] = [.. rewards];
        var tiers = running.GetTotalTiers(true);
        if (!App.UserData.FlaggedAsCheater)
            GameServerManager.Instance.Send<UserCollectingTieredSpenderRewardResponse>(() => new UserCollectingTieredSpenderRewardRequest
            {
                AmountClaimedSpent = running.GetTierByIndex(tier)!.GetGoldNeededForReward()
                    + iTimesUserCompletedAllTiers * running.GetTierByIndex(tiers - 1)!.GetGoldNeededForReward(),
                SecondsSinceEventStarted = (int)(TimeManager.Now() - running.EventStartDate).TotalSeconds,
            }, static _ => { });
        GameActions.AwardActions.AwardRewardsWithoutSave(rewards, (currencies, attributes) =>
        {
            iHighestThresholdCollected = tier;
            GameAnalytics.ReportTieredSpenderEventRewardCollectedForPointThreshold(running, tier, running.GetTierByIndex(tier)!.RewardBoxIDProxy, rewards);
            if (tier >= tiers - 1) ResetTieredSpenderDataDueToMaxTierReached();
            if (!attributes.Contains("UserTieredSpendingData")) attributes.Add("UserTieredSpendingData");
            GameActions.StoreActions.UpdateCurrenciesAndAttributes(currencies, attributes, $"UserTieredSpendingData_{iHighestThresholdCollected}", () =>
                callbackFunc?.Invoke(rewards));
        });
    }

    /// <summary>All over again, with the gold that was spent beyond the last tier.</summary>
    public void ResetTieredSpenderDataDueToMaxTierReached()
    {
        UserRewardHistory?.Clear();
        CurrencySpent = GetOverFlowGoldSpent();
        BonusUnlocked = false;
        iTimesUserCompletedAllTiers++;
        CalculateHighestThresholdUnlocked();
        iHighestThresholdCollected = -1;
    }

    public TieredSpenderTier? GetCurrentTier() => Event?.GetTierByIndex(iHighestThresholdCollected + 1);

    public bool CanTierBeCollected(TieredSpenderTier? tier) =>
        (tier ?? GetCurrentTier()) is { } asked && iHighestThresholdCollected < asked.TierIndex && asked.HasSpentEnoughGoldForRewards(CurrencySpent);

    public bool WasTierCollected(int i) => iHighestThresholdCollected >= i;
    public bool IsTierCurrent(int i) => i == iHighestThresholdCollected + 1;
    public bool IsTierFuture(int i) => i > iHighestThresholdCollected + 1;
    public int GetMaxTiers() => Event?.GetTotalTiers(true) ?? 0;

    public int GetOverFlowGoldSpent() => iHighestThresholdCollected >= GetMaxTiers() - 1 && Event?.GetTierByIndex(GetMaxTiers() - 1) is { } last
        ? Math.Max(0, CurrencySpent - last.GetGoldNeededForReward()) : 0;

    public void CalculateHighestThresholdUnlocked()
    {
        iHighestThresholdUnlocked = -1;
        while (Event?.GetTierByIndex(iHighestThresholdUnlocked + 1)?.HasSpentEnoughGoldForRewards(CurrencySpent) == true) iHighestThresholdUnlocked++;
    }

    public bool CanBeDeleted() => App.Configuration.TieredSpenderEvents.GetActiveForRightNow() is { } running
        ? App.UserData.UserTieredSpendingData.GetByID(running.ID) is { } current && current != this
        : Complete && !HasUncollected;

    public bool DoesCorrespondingTieredSpenderEventStillExist() => Event != null;
}
