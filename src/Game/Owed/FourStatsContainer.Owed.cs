namespace Korvanta.Superstars.Tables;

public class FourStatsContainer : StatsRow
{
    public void Set(string name, string won, string lost, string pct, string strk) => Fill(name, won, lost, pct, strk);
}

/// <summary>The same as a heading.</summary>
public sealed class FourStatsLegendContainer : FourStatsContainer;
