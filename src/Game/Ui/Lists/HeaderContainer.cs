namespace Korvanta.Ui.Lists;

/// <summary>A heading inside a list.</summary>
public sealed class HeaderContainer : Component
{
    public Label? _TextHeader;

    public void Set(string text) => _TextHeader.SafeSetText(text);
}
