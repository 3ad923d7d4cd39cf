using System.Globalization;

namespace VelModule.Utility;

/// <summary>Culture-independent format for stored dates, and the start of the week.</summary>
public static class DateTimeExtension
{
    private const string Format = "yyyy-MM-dd HH:mm:ss";

    public static string ToExactString(this DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);

    public static DateTime ToExactDateTime(this string text) =>
        DateTime.ParseExact(text, Format, CultureInfo.InvariantCulture);

    public static DateTime? ToExactDateTimeOrDefault(this string text) =>
        DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    /// <summary>Returns midnight of the first day of the date's week, if weeks start with the given weekday.</summary>
    public static DateTime StartOfWeek(this DateTime dt, DayOfWeek startOfWeek) => dt.Date.AddDays(-((dt.DayOfWeek - startOfWeek + 7) % 7));
}
