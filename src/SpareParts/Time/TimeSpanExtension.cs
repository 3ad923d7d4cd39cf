namespace VelModule.Utility;

public static class TimeSpanExtension
{
    /// <summary>Shows whole days above one day, otherwise hours, minutes and seconds.</summary>
    public static string ToPrettyString(this TimeSpan span) =>
        span.TotalDays > 1 ? $"{span.Days} days" : $"{(int)span.TotalHours:D2}:{span.Minutes:D2}:{span.Seconds:D2}";
}
