namespace Korvanta.Economy.Rewards;

public sealed class RewardPercentageItem : Component
{
    public Label? _RewardName, _PercentText;
    public Slider? _Share;

    public void Set(string rewardName, string percent)
    {
        _RewardName.SafeSetText(rewardName);
        _PercentText.SafeSetText(percent);
        if (_Share != null && int.TryParse(percent, out var share)) _Share.Value = share / 100f;
    }
}
