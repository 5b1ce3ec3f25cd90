namespace Korvanta.Superstars.Tables;

public class TwoStatsContainer : StatsRow
{
    public void Set(string name, string forStat, string againstStat) => Fill(name, forStat, againstStat);
}

/// <summary>The same as a heading.</summary>
public sealed class TwoStatsLegendContainer : TwoStatsContainer;
