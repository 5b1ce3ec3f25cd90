namespace Korvanta.Superstars.Tables;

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
