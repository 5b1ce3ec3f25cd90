using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

/// <summary>A spending event in short: its name, the next tier and how far that is.</summary>
public sealed class TieredRewardsItem : Component
{
    public Label? _TextTitle, _TextSpent, _TextTier;
    public Slider? _SliderProgress;

    public void Set(TieredSpenderEvent? tse)
    {
        Node.Active = tse != null;
        if (tse == null) return;
        var mine = User.UserTieredSpendingData.GetByID(tse.ID);
        var tier = mine == null ? 0 : mine.iHighestThresholdCollected + 1;
        var needed = Math.Max(1, tse.GetTierByIndex(tier)?.GetGoldNeededForReward() ?? 1);
        var shown = Math.Clamp(mine?.CurrencySpentProxy ?? 0, 0, needed);
        _TextTitle.SafeSetText(GetString(tse.Name));
        _TextTier.SafeSetText(GetStringFormat("TIER {0}", tier + 1));
        _TextSpent.SafeSetText(GetStringFormat("{0} / {1} SPENT", shown, needed));
        _SliderProgress.SafeSetValue(shown / (float)needed);
    }
}
