namespace Korvanta.Core;

/// <summary>The day of the game: it begins for everybody at midnight by the server's clock.</summary>
public static class GameDay
{
    public static DateTime Today => TimeManager.Now().Date;

    /// <summary>Next midnight.</summary>
    public static DateTime End => Today.AddDays(1);

    public static TimeSpan Left => End - TimeManager.Now();

    /// <summary>Whether the day of that moment is over.</summary>
    public static bool IsOver(DateTime moment) => moment.Date < Today;
}
