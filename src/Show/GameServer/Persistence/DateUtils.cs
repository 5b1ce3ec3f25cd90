namespace Korvanta.Persistence.Utils;

/// <summary>Dates as the protocol has them.</summary>
public static class DateUtils
{
    public static long ToUnixTimestamp(DateTime dateTime) => Core.DateUtils.ToUnixTimestamp(dateTime);
    public static DateTime FromUnixTimestamp(long timestamp) => Core.DateUtils.FromUnixTimestamp(timestamp);
}
