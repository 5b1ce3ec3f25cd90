namespace Korvanta.Core;

/// <summary>Answers about dates and about this platform.</summary>
public static partial class AppManagerUtils
{
    /// <summary>The settings offer no sign-in that the platform doesn't have.</summary>
    public static bool isAppleSignInEnabled() => AppleAuth.Create != null;

    public static bool HasDateStarted(DateTime startDate) => TimeManager.Now() >= startDate;

    public static bool HasDateFinished(DateTime endDate) => TimeManager.Now() >= endDate;
}
