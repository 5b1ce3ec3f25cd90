namespace Korvanta.Economy.Awards;

/// <summary>The words above a row of crates.</summary>
public sealed class MysteryBoxHeader : Component
{
    public Label? _TitleLabel;

    /// <returns>False when there is no label to say it.</returns>
    public bool Set(string title)
    {
        _TitleLabel.SafeSetText(title);
        return _TitleLabel != null;
    }
}
