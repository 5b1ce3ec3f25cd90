namespace Korvanta.Superstars.Tables;

public class SixStatsContainer : StatsRow
{
    public void Set(string name, string col1, string col2, string col3, string col4, string col5, string col6) =>
        Fill(name, col1, col2, col3, col4, col5, col6);
}

/// <summary>The same as a heading.</summary>
public sealed class SixStatsLegendContainer : SixStatsContainer;
