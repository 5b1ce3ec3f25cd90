using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

/// <summary>A sale that is over before the day is.</summary>
public sealed class FlashSaleContainer : Component
{
    public Image? _ImageIcon;
    public Label? _TextName, _TextTimer;

    public void SetTimerText(TimeSpan remaining) =>
        _TextTimer.SafeSetText(GetStringFormat("{0:00}:{1:00} <size=16>{2:00}</size>", remaining.Hours, remaining.Minutes, remaining.Seconds));
}
