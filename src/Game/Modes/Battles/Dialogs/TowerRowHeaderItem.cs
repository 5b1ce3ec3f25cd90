namespace Korvanta.Modes.Battles.Dialogs;

/// <summary>Parts the floors of the list.</summary>
public sealed class TowerRowHeaderItem : Component
{
    public Label? _TitleText;

    public void Setup(string title) => _TitleText.SafeSetText(title);
}
