using static Korvanta.Tevlin.Localization;

namespace Korvanta.Superstars.Tables;

/// <summary>Names and values of statistics, as tables show them.</summary>
public static partial class ZivaverevStatFormat
{
    public static string GetFormattedPlayerStat(string ID, EStats stat, DictionaryOfStats playerStatData) => playerStatData.Get(ID, stat).ToString();

    public static string GetStatAbbreviation(EStats stat) =>
        GetString(stat switch { EStats.GamesPlayed => "GP", EStats.Wins => "W", EStats.Losses => "L", _ => "Stats" });
}
