namespace Korvanta.Economy.Rewards;

public partial class RewardGroup
{
    public bool IsOnlyPlayers() => RewardData.TrueForAll(reward => reward.IsPlayer());
}
