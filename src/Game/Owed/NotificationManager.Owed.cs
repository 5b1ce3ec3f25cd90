namespace Korvanta.Platform.Device;

// A notice that has only a name says that.
public static partial class NotificationManager
{
    public static void ScheduleNotificationSecFromNow(string id, int seconds, string channel) => Plan(TimeSpan.FromSeconds(seconds), id, channel);

    public static void ScheduleNotificationMillisFromEpoch(string id, long milliseconds, string channel) =>
        ScheduleNotificationMillisFromEpoch(milliseconds, id, "", channel);

    public static void ClearScheduledNotifications(string id)
    {
        lock (plannedNotices) plannedNotices.RemoveAll(notice => notice.Message == id);
    }
}
