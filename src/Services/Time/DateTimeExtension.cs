namespace VelModule.TimeUtility;

/// <summary>Converts between dates and Unix timestamps in milliseconds.</summary>
public static class DateTimeExtension
{
    public static DateTime ToDateTime(this long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static long ToTimestamp(this DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;
}
