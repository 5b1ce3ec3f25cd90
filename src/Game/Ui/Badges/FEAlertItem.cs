using Korvanta.Tevlin;

namespace Korvanta.Ui.Badges;

/// <summary>A count on an entry, or what opens it.</summary>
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

    /// <summary>For what no level opens.</summary>
    public void OpensAfter(string deed)
    {
        _UnlockText.SafeSetText(deed);
        _UnlockContainer.SafeSetActive(true);
    }
}
