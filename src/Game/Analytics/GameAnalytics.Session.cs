namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportSessionJustStarted() { }
    public static void PlayerStartsGame(MatchType gameType) { }
    public static void ReportABTestGroupAssigned(ABTest test, string strUsersTestGroup, int iTestGroup) { }
}
