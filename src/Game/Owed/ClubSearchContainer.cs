namespace Korvanta.Social;

/// <summary>A search bar that hands its text to whoever holds it.</summary>
public sealed class ClubSearchContainer : Component
{
    public TextInput _InputSearchText = null!;

    Action<string>? _OnSearch;

    public void Set(Action<string>? onSearch) => _OnSearch = onSearch;

    public void OnClickSearch()
    {
        _OnSearch?.Invoke(_InputSearchText.Text);
        App.GameSoundManager.PlayUISelect();
    }
}
