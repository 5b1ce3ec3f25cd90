namespace Korvanta.Home.Settings;

/// <summary>One name of the credits.</summary>
public sealed class SettingsNameContainer : Component
{
    public Label? _TextHeader;

    public void Set(string text) => _TextHeader.SafeSetText(text);
}
