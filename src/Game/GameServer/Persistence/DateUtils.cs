namespace Korvanta.Persistence.Utils;

/// <summary>Dates as the protocol has them: milliseconds since 1970, the earliest date being 0.</summary>
public static class DateUtils
{
    public static long ToUnixTimestamp(DateTime dateTime) =>
        dateTime == default ? 0 : (dateTime.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerMillisecond;

    public static DateTime FromUnixTimestamp(long timestamp) => new DateTime(1970, 1, 1).AddMilliseconds(timestamp);
}
