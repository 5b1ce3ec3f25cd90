namespace Korvanta.Ui;

/// <summary>A warning with one button.</summary>
public sealed class DialogWarning : UIDialog_New
{
    public Label? _WarningText, _ButtonText;
    Action? callback;

    public void Setup(string warningText, string buttonText, Action? callback)
    {
        _WarningText.SafeSetText(warningText);
        _ButtonText.SafeSetText(buttonText);
        this.callback = callback;
    }

    public void OnClick()
    {
        callback?.Invoke();
        CloseSelf();
    }
}
