namespace Korvanta.Superstars.Tables;

/// <summary>A heading that may be missing.</summary>
public sealed class FreeAgentsTitle : Component
{
    public Label? _Title;

    public bool Set(string title)
    {
        _Title.SafeSetText(title);
        return _Title != null;
    }
}
