namespace Korvanta.Ui;

/// <summary>One unit of energy, there or spent.</summary>
public sealed class EnergyBar : Component
{
    public Image? _ImageStateOff, _ImageStateOn;

    public void Set(bool on)
    {
        _ImageStateOn.SafeSetActive(on);
        _ImageStateOff.SafeSetActive(!on);
    }
}
