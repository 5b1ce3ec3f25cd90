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
