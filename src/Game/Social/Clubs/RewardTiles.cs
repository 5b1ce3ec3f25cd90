namespace Korvanta.Social;

/// <summary>Rows of small rewards that are only looked at.</summary>
static class RewardTiles
{
    public static void AddRewards(this Node row, RewardItem template, IEnumerable<RewardData?> rewards)
    {
        foreach (var reward in rewards.OfType<RewardData>())
            row.AddChildFromTemplate(template, tile => tile.Setup(reward, null, "", false, null));
    }
}
