using static Korvanta.Tevlin.Localization;

namespace Korvanta.Ui.Tutorial;

/// <summary>Explains the meter of a big move, while the match waits.</summary>
public sealed class DialogTapMeterInstructions : InstructionDialog, IWaitsForTap
{
    public Label? _MainText, _SubText;
    public Node? _TapAnyWhereTransform;
    Action? _OnCloseCallback;

    protected override Node? Prompt => _TapAnyWhereTransform;
    protected override Clock Reading => Clock.Real;

    public void Init(Action? OnCloseCallback)
    {
        _OnCloseCallback = OnCloseCallback;
        _MainText.SafeSetText(GetString("Tap when bar is in the middle"));
        _SubText.SafeSetActive(false);
        LetRead();
    }

    public void SetText() => LetRead();
    public void GoOn() => OnTap();

    public void OnTap()
    {
        if (!_CanDismiss) return;
        _OnCloseCallback?.Invoke();
        CloseSelf();
    }
}
