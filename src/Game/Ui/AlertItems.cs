using Korvanta.Tevlin;

namespace Korvanta.Ui;

/// <summary>The mark on a menu entry or tab. Each set-up replaces all that it showed before.</summary>
public sealed class MenuAlertItem : Component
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

    public void SetupLockedAlert() => Setup(true, null, null, null, null);
    public void SetupExclamationAlert() => Setup(false, null, "!", null, null);
    public void SetupPlusAlert() => Setup(false, null, "+", null, null);
    public void SetupNewAlert() => Setup(false, null, null, "New!", null);
    public void SetupCollectAlert() => Setup(false, null, null, null, "Collect");
    public void ClearAlerts() => Setup(false, null, null, null, null);

    static void Show(Node? root, Label? label, string? text)
    {
        root.SafeSetActive(text != null);
        if (text != null) label.SafeSetText(text);
    }
}

/// <summary>A count on an entry, or the level that opens it.</summary>
public sealed class FEAlertItem : Component
{
    public Label? _CountText, _UnlockText;
    public Node? _UnlockContainer;
    string? format;

    public void Setup(int count) => _CountText.SafeSetText(count);

    /// <summary>The label's own text has the place for what is given.</summary>
    public void Setup(string replaceText)
    {
        if (_UnlockText != null) _UnlockText.Text = Localization.GetStringFormat(format ??= _UnlockText.Text, replaceText);
        _UnlockContainer.SafeSetActive(true);
    }
}
