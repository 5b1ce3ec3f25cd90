namespace Korvanta.Ui;

public enum EButtonState { ACTIVE, INACTIVE, LOCKED }

/// <summary>A button that looks different while it can't be used, or not yet.</summary>
public sealed partial class ButtonState
{
    public Node? activeState, inactiveState, lockedState;

    public EButtonState State { get; private set; } = EButtonState.ACTIVE;
}
