namespace Korvanta.Core;

public static partial class AppManagerUtils
{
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
