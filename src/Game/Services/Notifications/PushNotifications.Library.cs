using RemoteResult = System.EventHandler<Korvanta.Kem.PushNotifications.RemoteNotificationResponseEventArgs>;

namespace Korvanta.Kem.PushNotifications;

/// <summary>Notices of the device, and those that a server sends.</summary>
public abstract class PushNotifications
{
    public const int NOTIFICATION_TYPE_NONE = 0, NOTIFICATION_TYPE_ALERT = 1, NOTIFICATION_TYPE_BADGE = 2, NOTIFICATION_TYPE_SOUND = 4;

    static PushNotifications? m_instance;

    public static PushNotifications GetInstance() => m_instance ??= new PushNotifications_Android();

    public abstract ILocalNotification CreateLocalNotification();
    public abstract void UpdateRemoteNotificationsSubscription(string server, List<string> messageTypes, bool isEnabled, RemoteResult? resultCallback);
    public abstract void CreateRemoteNotification(string server, string receiverToken, string messageType, string messageText, RemoteResult? resultCallback);

    public virtual void RegisterForRemoteNotificationTypes(int notificationTypes, string urbanAirshipKey, string urbanAirshipSecret,
        string silentTimeStart, string silentTimeEnd, List<string> tags) { }

    public virtual void UnregisterForRemoteNotifications() { }
    public virtual int GetEnabledRemoteNotificationTypes() => 0;
    public abstract string GetDeviceToken();
    public virtual string? GetRegistrationError() => null;
    public abstract int GetLocalNotificationCount();
    public virtual ILocalNotification? GetLocalNotification(int index) => null;

    /// <summary>In the order in which they were scheduled.</summary>
    public abstract ILocalNotification[] GetScheduledLocalNotifications();

    public abstract void ScheduleLocalNotification(ILocalNotification notification);
    public virtual void PresentLocalNotificationNow(ILocalNotification notification) { }

    /// <summary>This very object; a copy changes nothing.</summary>
    public abstract void CancelLocalNotification(ILocalNotification notification);

    public virtual void CancelAllLocalNotifications() { }
    public virtual void ClearLocalNotifications() { }
    public virtual int GetRemoteNotificationCount() => 0;
    public virtual IRemoteNotification? GetRemoteNotification(int index) => null;
    public virtual void ClearRemoteNotifications() { }
    public virtual int GetBadgeNumber() => 0;
    public virtual void SetBadgeNumber(int number) { }

    public interface ILocalNotification
    {
        DateTime fireDate { get; set; }
        string? timeZone { get; set; }
        string? alertBody { get; set; }
        string? alertAction { get; set; }
        bool hasAction { get; set; }
        string? alertLaunchImage { get; set; }
        int applicationIconBadgeNumber { get; set; }
        string? soundName { get; set; }
        Dictionary<string, long>? userInfo { get; set; }
        string? channelName { get; set; }
    }

    public interface IRemoteNotification
    {
        string? alertBody { get; }
        bool hasAction { get; }
        int applicationIconBadgeNumber { get; }
        string? soundName { get; }
        Dictionary<string, long>? userInfo { get; }
    }

    public sealed class Logger : LoggerSingleton<Logger>
    {
        public Logger() => SetLoggerName("Package.PushNotifications");
    }
}

/// <summary>Keeps the notices in the queue that the device gets when the game goes to the background.</summary>
public sealed class PushNotifications_Android : PushNotifications
{
    static List<ILocalNotification> Queue => PLC_Wrapper.Instance.NotificationList;

    public override ILocalNotification CreateLocalNotification() => new LocalNotification_Android();

    public override void UpdateRemoteNotificationsSubscription(string server, List<string> messageTypes, bool isEnabled, RemoteResult? resultCallback)
    {
        if (GetDeviceToken() is { Length: > 0 } token) RemoteNotificationsManager.UpdateSubscription(server, token, messageTypes, isEnabled, resultCallback);
    }

    public override void CreateRemoteNotification(string server, string receiverToken, string messageType, string messageText, RemoteResult? resultCallback) =>
        RemoteNotificationsManager.Send(server, receiverToken, messageType, messageText, resultCallback);

    public override string GetDeviceToken() => PLC_Wrapper.Instance.FcmToken;
    public override int GetLocalNotificationCount() => PLC_Wrapper.Instance.GetLocalNotificationCount();
    public override ILocalNotification[] GetScheduledLocalNotifications() => [.. Queue];

    public override void ScheduleLocalNotification(ILocalNotification notification)
    {
        ADebug.Log($"LocalNotif: Adding Local notification {notification.alertBody} count: {Queue.Count} {notification.fireDate} {notification.channelName}");
        Queue.Add(notification);
    }

    public override void CancelLocalNotification(ILocalNotification notification)
    {
        if (!Queue.Contains(notification)) return;
        ADebug.Log($"LocalNotif: Removing Local notification count: {Queue.Count}");
        Queue.Remove(notification);
        ADebug.Log($"LocalNotif: Removing Local notification : {notification.alertBody} count: {Queue.Count}");
    }

    /// <summary>This device keeps nothing of what a server has sent.</summary>
    public sealed class RemoteNotification_Android : IRemoteNotification
    {
        public string? alertBody => null;
        public bool hasAction => false;
        public int applicationIconBadgeNumber => 0;
        public string? soundName => null;
        public Dictionary<string, long>? userInfo => null;
    }

    public sealed class LocalNotification_Android : ILocalNotification
    {
        public DateTime fireDate { get; set; }
        public string? timeZone { get; set; }
        public string? alertBody { get; set; }
        public string? alertAction { get; set; }
        public bool hasAction { get; set; }
        public string? alertLaunchImage { get; set; }
        public int applicationIconBadgeNumber { get; set; }
        public string? soundName { get; set; }
        public Dictionary<string, long>? userInfo { get; set; }
        public string? channelName { get; set; }
    }
}
