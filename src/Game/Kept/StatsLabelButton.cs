namespace Korvanta.Superstars.Tables;

public sealed partial class StatsLabelButton
{
    public void SortCallback() => _sortCallback?.Invoke(_index);
}
