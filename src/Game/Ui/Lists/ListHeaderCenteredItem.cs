namespace Korvanta.Ui.Lists;

/// <summary>A heading in the middle of a list.</summary>
public sealed class ListHeaderCenteredItem : Component
{
    public Label? _Title;

    public void Set(string title) => _Title.SafeSetText(title);
}
