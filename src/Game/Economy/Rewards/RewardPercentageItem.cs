namespace Korvanta.Economy.Rewards;

public sealed class RewardPercentageItem : Component
{
    public Label? _RewardName, _PercentText;

    public void Set(string rewardName, string percent)
    {
        _RewardName.SafeSetText(rewardName);
        _PercentText.SafeSetText(percent);
    }
}
