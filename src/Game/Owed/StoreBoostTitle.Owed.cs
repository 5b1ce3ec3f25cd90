namespace Korvanta.Economy.Awards;

/// <summary>The words above a section of boosts.</summary>
public sealed class StoreBoostTitle : Component
{
    public Label? _TextTitleLabel;

    /// <returns>False when there is no label to say it.</returns>
    public bool Set(string title)
    {
        _TextTitleLabel.SafeSetText(title);
        return _TextTitleLabel != null;
    }
}
