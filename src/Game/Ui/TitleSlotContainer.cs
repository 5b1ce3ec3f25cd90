namespace Korvanta.Ui;

/// <summary>The name of a championship title.</summary>
public sealed class TitleSlotContainer : Component
{
    public Label? _TextName;

    public void Set(string name) => _TextName.SafeSetText(name);
}
