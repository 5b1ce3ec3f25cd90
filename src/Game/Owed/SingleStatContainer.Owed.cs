namespace Korvanta.Superstars.Tables;

/// <summary>One number of a table.</summary>
public sealed class SingleStatContainer : Component
{
    public Label? _Label;

    public void Set(string label, bool highlighted)
    {
        _Label.SafeSetText(label);
        if (highlighted) _Label.SafeSetColor(LargeRowContainer.Highlighted);
    }
}
