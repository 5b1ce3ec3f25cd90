namespace Korvanta.Analytics;

public partial class GameAnalytics
{
    public static void ReportTutorialStarted() { }
    public static void ReportTutorialStepCompleted(string? nameString, int iValue) { }
    public static void ReportTutorialCompleted() { }
    public static void ReportTutorialStepFailed(string? nameString, int iValue) { }
    public static void ReportTutorialSkipped() { }
    public static void ReportHelpDialogDisplayed(string? helpStepName, int helpStateIndex, int helpStateProgress) { }
    public static void ReportHelpDialogDismissed(string? helpStepName, int helpStateIndex, int helpStateProgress) { }
}
