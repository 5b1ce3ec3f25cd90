namespace Korvanta.Ui;

/// <summary>A warning with one button.</summary>
public sealed class DialogWarning : UIDialog_New
{
    public Label? _WarningText, _ButtonText;
    Action? _Callback;

    public void Setup(string warningText, string buttonText, Action? callback)
    {
        _WarningText.SafeSetText(warningText);
        _ButtonText.SafeSetText(buttonText);
        _Callback = callback;
    }

    public void OnClick()
    {
        _Callback?.Invoke();
        CloseSelf();
    }
}
