using static Korvanta.Tevlin.Localization;

namespace Korvanta.Superstars.Tables;

public static partial class ZivaverevStatFormat
{
    /// <summary>The match that is being played doesn't count yet.</summary>
    public static string GetFormattedAllTimePlusGameStatForPlayer(string ID, EStats stat, DictionaryOfStats playerStatDataAllTime,
        DictionaryOfStats playerStatDataThisGame) =>
        GetFormattedPlayerStat(ID, stat, playerStatDataAllTime);

    public static string GetFormattedTeamStat(EStats stat, Stats teamStats) => teamStats.Get(stat).ToString();

    public static string GetStatLongName(EStats stat) =>
        GetString(stat switch { EStats.GamesPlayed => "Games Played", EStats.Wins => "Wins", EStats.Losses => "Losses", _ => "Stats" });
}
