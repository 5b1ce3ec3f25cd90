namespace Korvanta.Ui;

public sealed partial class ButtonState
{
    public void UpdateButtonState(EButtonState state)
    {
        State = state;
        activeState.SafeSetActive(state == EButtonState.ACTIVE);
        inactiveState.SafeSetActive(state == EButtonState.INACTIVE);
        lockedState.SafeSetActive(state == EButtonState.LOCKED);
    }
}
