using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

/// <summary>The word above a sale.</summary>
public sealed class SaleContainerTop : Component
{
    public Label? _TextSaleLabel;

    public bool Set(string? SaleText)
    {
        if (SaleText == null || _TextSaleLabel == null) return false;
        _TextSaleLabel.SafeSetText(SaleText);
        return true;
    }
}

/// <summary>Counts down to the end of a sale, and falls silent then.</summary>
public sealed class SaleContainerBottom : Component
{
    public Label? _TextSaleLabel;

    DateTime _SaleEndTime;

    public bool Set(DateTime saleEndTime)
    {
        _SaleEndTime = saleEndTime;
        _TextSaleLabel.SafeSetText(GetTimeRemainingLabel());
        return _TextSaleLabel != null;
    }

    public string GetTimeRemainingLabel() => _SaleEndTime - TimeManager.Now() is var left && left > TimeSpan.Zero
        ? GetStringFormat("SALE ENDS IN: {0}", StringUtils.GetTimeRemainingLabel(left)) : "";

    protected override void EachFrame()
    {
        if (_TextSaleLabel != null) _TextSaleLabel.Show((long)(_SaleEndTime - TimeManager.Now()).TotalSeconds, _ => GetTimeRemainingLabel());
    }
}

/// <summary>A sale that is over before the day is.</summary>
public sealed class FlashSaleContainer : Component
{
    public Image? _ImageIcon;
    public Label? _TextName, _TextTimer;

    public void SetTimerText(TimeSpan remaining) =>
        _TextTimer.SafeSetText(GetStringFormat("{0:00}:{1:00} <size=16>{2:00}</size>", remaining.Hours, remaining.Minutes, remaining.Seconds));
}
