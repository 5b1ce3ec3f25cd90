namespace Korvanta.Ui.Badges;

/// <summary>The mark on a menu entry or tab. Each set-up replaces all that it showed before.</summary>
public sealed partial class MenuAlertItem : Component
{
    public Node? _LockedRoot, _GreenShortRoot, _RedShortRoot, _LongRedRoot, _LongGreenRoot;
    public Label? _GreenShortText, _RedShortText, _LongRedText, _LongGreenText;

    public void Setup(bool isLocked, string? greenShort, string? redShort, string? redText, string? greenText)
    {
        _LockedRoot.SafeSetActive(isLocked);
        Show(_GreenShortRoot, _GreenShortText, greenShort);
        Show(_RedShortRoot, _RedShortText, redShort);
        Show(_LongRedRoot, _LongRedText, redText);
        Show(_LongGreenRoot, _LongGreenText, greenText);
    }
    public void SetupExclamationAlert() => Setup(false, null, "!", null, null);
    public void SetupPlusAlert() => Setup(false, null, "+", null, null);
    public void ClearAlerts() => Setup(false, null, null, null, null);

    static void Show(Node? root, Label? label, string? text)
    {
        root.SafeSetActive(text != null);
        if (text != null) label.SafeSetText(text);
    }
}
