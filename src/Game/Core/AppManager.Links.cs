namespace Korvanta.Core;

public sealed partial class AppManager
{
    /// <summary>Goes where a link from outside the game points.</summary>
    public void OpenDeepLink(string address) { }

    void ScheduleLocalNotifications() { }
}
