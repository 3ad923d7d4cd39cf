namespace VelModule.TimeUtility;

/// <summary>Dates as servers count them: in milliseconds since 1970.</summary>
public static class DateTimeExtension
{
    public static DateTime ToDateTime(this long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static long ToTimestamp(this DateTime time) => (long)(time - DateTime.UnixEpoch).TotalMilliseconds;
}
