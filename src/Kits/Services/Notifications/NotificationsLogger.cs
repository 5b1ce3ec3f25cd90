namespace Korvanta.Kem.PushNotifications.Remote;

/// <summary>The logger of notices that go to other devices.</summary>
public sealed class NotificationsLogger : LoggerSingleton<NotificationsLogger>
{
    public NotificationsLogger() => SetLoggerName("Package.PushNotifications.Remote");
}
