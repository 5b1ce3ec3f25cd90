using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

/// <summary>The gold spent, on its way through the tiers.</summary>
public sealed class TieredSpenderProgressRowItem : Component
{
    public Label _TextSpent = null!;
    public Node _ProgressParent = null!;
    public TieredSpenderMeterSegmentItem _TieredSpenderMeterItem = null!;

    public void Set(UserTieredSpendingEventData utsed, TieredSpenderEvent running, DialogTieredSpenderInfo parent)
    {
        int spent = utsed.CurrencySpent;
        _TextSpent.Text = GetStringFormat("{0} Gold Spent", spent);
        _ProgressParent.RemoveAllChildCopies();
        List<TieredSpenderTier> tiers = [.. running.Tiers.OrderBy(tier => tier.GetGoldNeededForReward())];
        var usual = tiers.FindAll(tier => !tier.Bonus);
        // With the bonus open, the way until there is one full piece.
        if (utsed.BonusUnlocked && usual.Count > 0)
        {
            _ProgressParent.AddCopy(_TieredSpenderMeterItem, piece => piece.SetupPastTierGroup($"1-{usual.Count}", usual[^1].GetGoldNeededForReward()));
            usual = tiers.FindAll(tier => tier.Bonus);
        }
        foreach (var tier in usual)
            _ProgressParent.AddCopy(_TieredSpenderMeterItem, piece => piece.Set(tier, utsed, running.GetNormalizedPercentForTier(tier.TierIndex, spent)));
    }
}
