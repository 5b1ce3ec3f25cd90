namespace Korvanta.Ui;

public enum EButtonState { ACTIVE, INACTIVE, LOCKED }

/// <summary>A button that looks different while it can't be used, or not yet.</summary>
public sealed class ButtonState
{
    public Node? activeState, inactiveState, lockedState;

    public EButtonState State { get; private set; } = EButtonState.ACTIVE;

    public void UpdateButtonState(EButtonState state)
    {
        State = state;
        activeState.SafeSetActive(state == EButtonState.ACTIVE);
        inactiveState.SafeSetActive(state == EButtonState.INACTIVE);
        lockedState.SafeSetActive(state == EButtonState.LOCKED);
    }
}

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

/// <summary>Keeps a place free in a list.</summary>
public sealed class EmptyContainer : Component;
