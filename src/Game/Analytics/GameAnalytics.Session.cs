namespace Korvanta.Analytics;

public static partial class GameAnalytics
{
    public static void ReportSessionJustStarted() { }
}
