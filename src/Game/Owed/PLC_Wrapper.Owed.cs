using Korvanta.Kem.Plugins.Pellucid;
using Korvanta.Tevlin;
using ILocalNotification = Korvanta.Kem.PushNotifications.PushNotifications.ILocalNotification;

namespace Korvanta.Services;

public sealed partial class PLC_Wrapper
{
    public void ScheduleNotificationMillisFromEpoch(long time, string? message, string? channel, string uri)
    {
        if (Channel(channel) is { } id) Pellucid.ScheduleNotificationMillisFromEpoch(time, message, id, uri);
    }
}
