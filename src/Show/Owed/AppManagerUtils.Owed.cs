namespace Korvanta.Core;

public static partial class AppManagerUtils
{
    public static bool checkForIDFAIssue() => false;

    /// <summary>-1: not asked for here.</summary>
    public static float OSMajorVersion() => -1;

    public static IEnumerable<T> OrEmptyIfNull<T>(this IEnumerable<T>? source) => source ?? [];

    /// <summary>Whether now lies in the span, and in its last hours.</summary>
    public static bool AreWeNearTheEndOfOurDate(DateTime startDate, DateTime endDate, int hoursLeft)
    {
        if (hoursLeft <= 0)
        {
#if DEBUG
            Log.Error($"Invalid variable passed into AreWeNearTheEndOfOurDate(). hoursLeft = {hoursLeft}");
#endif
            return false;
        }
        var now = TimeManager.Now();
        return now >= startDate && now < endDate && endDate - now <= TimeSpan.FromHours(hoursLeft);
    }
}
