namespace Korvanta.Core;

public static partial class StringUtils
{
    /// <summary>Empty once the time is over.</summary>
    public static string GetTimeRemainingLabelNoSeconds(TimeSpan countdown)
    {
        if (countdown <= TimeSpan.Zero) return "";
        if (countdown.Days > 0)
            return Tevlin.Localization.GetStringFormat(countdown.Days > 1 ? "{0} DAYS, {1:00}:{2:00}" : "{0} DAY, {1:00}:{2:00}",
                countdown.Days, countdown.Hours, countdown.Minutes);
        return countdown.Hours != 0 || countdown.Minutes > 0
            ? Tevlin.Localization.GetStringFormat("{0:00}:{1:00}", countdown.Hours, countdown.Minutes)
            : Tevlin.Localization.GetStringFormat("Less than 1m");
    }

    public static string ToOrdinal(int number) => Ordinalize(number);
    public static string GetPlayerAlliancesLabels(string[]? labels) => labels == null ? "" : string.Join(", ", labels);
}
