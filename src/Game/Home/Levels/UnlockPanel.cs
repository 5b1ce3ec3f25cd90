namespace Korvanta.Home.Levels;

/// <summary>One feature that is open now, or soon.</summary>
public sealed class UnlockPanel : Component
{
    public Label? _Title, _Description, _SubDescription;

    public void Set(string title, string description, string subDescription, bool isLocked)
    {
        _Title.SafeSetText(title);
        _Description.SafeSetText(description);
        _SubDescription.SafeSetText(subDescription);
        if (_Description != null) _Description.Box.Set("locked", isLocked);
    }
}
