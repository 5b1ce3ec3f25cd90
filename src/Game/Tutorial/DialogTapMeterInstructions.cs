using static Korvanta.Tevlin.Localization;

namespace Korvanta.Tutorial;

/// <summary>Explains the meter of a big move, while its needle swings. The tap that closes it is the tap it asks for.</summary>
public sealed partial class DialogTapMeterInstructions : InstructionDialog, IWaitsForTap
{
    public Label? _MainText, _SubText;
    public Node? _TapAnyWhereTransform;
    public TouchArea? _Anywhere;
    Action? _OnCloseCallback;

    protected override Node? Prompt => _TapAnyWhereTransform;

    /// <summary>In the ring the key opens the pause.</summary>
    public override bool OnBackButtonPressed() => false;

    protected override Clock Reading => Clock.Real;

    public void Init(Action? OnCloseCallback)
    {
        _OnCloseCallback = OnCloseCallback;
        _MainText.SafeSetText(GetString("Tap when bar is in the middle"));
        _SubText.SafeSetActive(false);
        // Not a button: what counts is when the finger came down.
        if (_Anywhere != null) _Anywhere.Pressed = _ => OnTap();
        LetRead();
    }
    public void GoOn() => OnTap();

    public void OnTap()
    {
        if (!_CanDismiss) return;
        _OnCloseCallback?.Invoke();
        CloseSelf();
        GameplayManager.Instance?.Hit();
    }
}
