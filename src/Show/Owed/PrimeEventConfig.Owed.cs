namespace Korvanta.Challenges;

public partial class PrimeEventConfig
{
    public PrimeEventUpgrade? GetUpgradeInfo(string? category, int level) =>
        Array.Find(Upgrades, upgrade => upgrade.Level == level && upgrade.Category == category);

    public List<RewardData> GetPrimeGameRewards() => [];
}
