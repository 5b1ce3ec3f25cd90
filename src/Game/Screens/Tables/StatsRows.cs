namespace Korvanta.Screens.Tables;

/// <summary>A row of a table: a name and its columns.</summary>
public abstract class StatsRow : Component
{
    public Label? _Name;
    public List<Label> _Columns = [];

    protected void Fill(string name, params ReadOnlySpan<string> columns)
    {
        _Name.SafeSetText(name);
        for (var i = 0; i < Math.Min(columns.Length, _Columns.Count); i++) _Columns[i].SafeSetText(columns[i]);
    }
}

public class TwoStatsContainer : StatsRow
{
    public void Set(string name, string forStat, string againstStat) => Fill(name, forStat, againstStat);
}

public class FourStatsContainer : StatsRow
{
    public void Set(string name, string won, string lost, string pct, string strk) => Fill(name, won, lost, pct, strk);
}

public class SixStatsContainer : StatsRow
{
    public void Set(string name, string col1, string col2, string col3, string col4, string col5, string col6) => Fill(name, col1, col2, col3, col4, col5, col6);
}

// The same as headings.
public sealed class TwoStatsLegendContainer : TwoStatsContainer;
public sealed class FourStatsLegendContainer : FourStatsContainer;
public sealed class SixStatsLegendContainer : SixStatsContainer;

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

/// <summary>The head of a column; a tap sorts by it.</summary>
public sealed class StatsLabelButton : Component
{
    public Label? _Label;

    int _index;
    Action<int>? _sortCallback;

    public void Set(string label, int index, bool highlighted, Action<int>? sortCallback)
    {
        (_index, _sortCallback) = (index, sortCallback);
        _Label.SafeSetText(label);
        if (highlighted) _Label.SafeSetColor(LargeRowContainer.Highlighted);
    }

    public void SortCallback() => _sortCallback?.Invoke(_index);
}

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
