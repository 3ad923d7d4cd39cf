using System.Globalization;

namespace VelModule.Utility;

/// <summary>The form in which dates are stored: the same in every country.</summary>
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
}
