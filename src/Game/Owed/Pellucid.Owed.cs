using Korvanta.Kem.Plugins.Pellucid;
using Korvanta.Kem.Plugins.Tressle;
using Korvanta.Platform.Device;

namespace Korvanta;

public sealed partial class Pellucid
{
    public static void ScheduleNotificationMillisFromEpoch(long time, string? message, string channel, string uri) =>
        CallJava("scheduleNotificationMillisFromEpoch", time, message, uri, channel);

    public static void Init(string legacyServerUrl) => Init();

    // With an id, by which the notification can be withdrawn.
    public static void ScheduleNotificationSecFromNow(string notificationId, int delaySec, string channel) =>
        CallJava("scheduleNotificationSecFromNow", notificationId, delaySec, channel);

    public static void ScheduleNotificationMillisFromEpoch(string notificationId, long epochTimeMs, string channel) =>
        CallJava("scheduleNotificationMillisFromEpoch", notificationId, epochTimeMs, channel);

    public static void ClearScheduledNotifications(string notificationId) => CallJava("clearScheduledNotifications", notificationId);
}
