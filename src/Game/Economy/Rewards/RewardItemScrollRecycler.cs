namespace Korvanta.Economy.Rewards;

public sealed class RewardItemScrollRecycler : ScrollRecycler<RewardItem, RewardBox.RewardWithMinMax>;
