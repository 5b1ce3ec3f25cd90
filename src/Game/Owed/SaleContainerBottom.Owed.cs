using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

/// <summary>Counts down to the end of a sale, and falls silent then.</summary>
public sealed class SaleContainerBottom : Component
{
    public Label? _TextSaleLabel;

    DateTime saleEndTime;

    public bool Set(DateTime saleEndTime)
    {
        this.saleEndTime = saleEndTime;
        _TextSaleLabel.SafeSetText(GetTimeRemainingLabel());
        return _TextSaleLabel != null;
    }

    public string GetTimeRemainingLabel()
    {
        var left = saleEndTime - TimeManager.Now();
        return left > TimeSpan.Zero ? GetStringFormat("SALE ENDS IN: {0}", StringUtils.GetTimeRemainingLabel(left)) : "";
    }

    protected override void EachFrame()
    {
        if (_TextSaleLabel != null) _TextSaleLabel.Show((long)(saleEndTime - TimeManager.Now()).TotalSeconds, _ => GetTimeRemainingLabel());
    }
}
