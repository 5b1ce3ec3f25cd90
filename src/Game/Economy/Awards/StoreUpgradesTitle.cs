namespace Korvanta.Economy.Awards;

/// <summary>The words above a section of upgrades.</summary>
public sealed class StoreUpgradesTitle : Component
{
    public Label? _TextHeaderLabel;

    /// <returns>False when there is nothing to say, or no label to say it.</returns>
    public bool Set(string? HeaderText)
    {
        if (HeaderText != null) _TextHeaderLabel.SafeSetText(HeaderText);
        return HeaderText != null && _TextHeaderLabel != null;
    }
}
