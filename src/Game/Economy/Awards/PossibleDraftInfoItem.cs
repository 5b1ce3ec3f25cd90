namespace Korvanta.Economy.Awards;

/// <summary>A draft pick in short: its picture, its name and what is said of it.</summary>
public sealed class PossibleDraftInfoItem : Component
{
    public Label? _NameLabel, _DescriptionLabel;
    public Image? _Icon;

    public void Setup(string draftPickNameText, string descriptionText, string icon)
    {
        _NameLabel.SafeSetText(draftPickNameText);
        _DescriptionLabel.SafeSetText(descriptionText);
        _Icon.SafeSetImage(icon);
    }
}
