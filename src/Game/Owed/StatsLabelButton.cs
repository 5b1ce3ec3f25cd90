namespace Korvanta.Superstars.Tables;

/// <summary>The head of a column; a tap sorts by it.</summary>
public sealed class StatsLabelButton : Component
{
    public Label? _Label;

    int _index;
    Action<int>? _sortCallback;

    public void Set(string label, int index, bool highlighted, Action<int>? sortCallback)
    {
        _index = index;
        _sortCallback = sortCallback;
        _Label.SafeSetText(label);
        if (highlighted) _Label.SafeSetColor(LargeRowContainer.Highlighted);
    }

    public void SortCallback() => _sortCallback?.Invoke(_index);
}
