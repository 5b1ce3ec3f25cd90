using Korvanta.Kem.Plugins.Pellucid;
using Korvanta.Kem.Plugins.Tressle;
using Korvanta.Platform.Device;

namespace Korvanta;

public sealed partial class Pellucid
{
        public static void ScheduleNotificationMillisFromEpoch(long time, string? message, string channel, string uri) =>
            Tell("scheduleNotificationMillisFromEpoch", time, message, uri, channel);
}
