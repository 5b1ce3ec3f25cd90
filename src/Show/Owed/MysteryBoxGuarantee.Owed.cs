namespace Korvanta.Economy.Rewards;

public partial class MysteryBoxGuarantee
{
    public RewardData AsRewardData() => new(Category, ID, Count);
}
