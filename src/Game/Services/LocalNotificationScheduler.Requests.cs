namespace Korvanta.Services;

public sealed partial class LocalNotificationScheduler
{
    public void ScheduleLocalNotification(LocalNotificationCreationData.LocalNotificationType type, DateTime time, object? source) { }

    public void CancelAllScheduledLocalNotificationsOfType(LocalNotificationCreationData.LocalNotificationType type) { }
}
