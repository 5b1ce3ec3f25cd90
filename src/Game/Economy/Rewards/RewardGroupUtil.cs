namespace Korvanta.Economy.Rewards;

public static class RewardGroupUtil
{
    /// <summary>Drawn by weight. The first group comes up on a draw of 0 even when it weighs nothing.</summary>
    public static RewardGroup? GetRandomRewardGroup(List<RewardGroup> rewardGroups, bool spender)
    {
        if (rewardGroups.Count == 0) return null;
        var isTieredSpending = App.Configuration.TieredSpenderEvents?.GetActiveForRightNow() != null;
        int draw = Dice.Int(0, rewardGroups.Sum(group => group.WeightFor(spender, isTieredSpending))), sum = 0;
        return rewardGroups.Find(group => (sum += group.WeightFor(spender, isTieredSpending)) >= draw);
    }
}
