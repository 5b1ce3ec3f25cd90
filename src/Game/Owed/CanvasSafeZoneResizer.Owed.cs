namespace Korvanta.Ui;

public sealed partial class CanvasSafeZoneResizer
{
    public void SetupSpacersForTallDevices()
    {
        _TallSpacer_Top.SafeSetActive(true);
        _TallSpacer_Bottom.SafeSetActive(true);
    }
}
