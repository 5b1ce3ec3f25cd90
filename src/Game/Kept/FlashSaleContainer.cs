using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Store;

public sealed partial class FlashSaleContainer
{
    public void SetTimerText(TimeSpan remaining) =>
        _TextTimer.SafeSetText(GetStringFormat("{0:00}:{1:00} <size=16>{2:00}</size>", remaining.Hours, remaining.Minutes, remaining.Seconds));
}
