using Korvanta.Tevlin;

namespace Korvanta.Ui;

/// <summary>A dialog with a headline and a close button.</summary>
public class FEDialog : UIDialog_New
{
    public Label? _Title;
    public Button? _CloseButton;

    /// <summary>Headlines are translated in capitals.</summary>
    public void SetTitle(string title) => _Title.SafeSetText(Localization.GetString(title.ToUpperInvariant()));

    public void SetCloseButtonActive(bool active) => _CloseButton.SafeSetActive(active);
}
