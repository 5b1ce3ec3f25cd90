namespace Korvanta.Economy.Rewards;

/// <summary>Rewards that no box holds. There are none so far.</summary>
public sealed class RewardsManager
{
    public List<RewardData> GetRewardsForProgressionChampionshipWin() => [];
}
