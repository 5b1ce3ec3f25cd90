namespace Korvanta.Economy.Rewards;

/// <summary>The tile of one reward.</summary>
public partial class RewardItem : Component;

public sealed class RewardItemScrollRecycler : ScrollRecycler<RewardItem, RewardBox.RewardWithMinMax>;
