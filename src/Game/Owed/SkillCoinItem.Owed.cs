namespace Korvanta.Superstars.Profile;

/// <summary>What something costs in coins of one kind, beside what the player has.</summary>
public sealed class SkillCoinItem : Component
{
    public Image? _CostImage;
    public Label? _CostText;

    public void Setup(int cost, int owned, string image)
    {
        _CostImage.SafeSetImage(image);
        _CostText.SafeSetText($"{owned}/{cost}");
    }
}
