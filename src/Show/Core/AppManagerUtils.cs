namespace Korvanta.Core;

/// <summary>Answers about dates and about this platform.</summary>
public static partial class AppManagerUtils
{
    public static bool checkForIDFAIssue() => false;

    /// <summary>The settings offer no sign-in that the platform doesn't have.</summary>
    public static bool isAppleSignInEnabled() => AppleAuth.Create != null;

    /// <summary>-1: not asked for here.</summary>
    public static float OSMajorVersion() => -1;

    public static IEnumerable<T> OrEmptyIfNull<T>(this IEnumerable<T>? source) => source ?? [];

    public static bool HasDateStarted(DateTime startDate) => TimeManager.Now() >= startDate;

    public static bool HasDateFinished(DateTime endDate) => TimeManager.Now() >= endDate;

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
