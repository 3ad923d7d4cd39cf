namespace VelModule.Utility;

/// <summary>Describes times in everyday language, such as "5 Minutes Ago".</summary>
public static class DateTimeHelper
{
    // Each row applies to time spans below its limit in seconds: texts for the past and the future, and how to calculate the number in them.
    private static readonly (double Below, string Past, string Future, Func<TimeSpan, int> Number)[] Texts =
    [
        (1, "0 Seconds Ago", "in 0 seconds", _ => 0),
        (2, "One Second Ago", "in one second", _ => 1),
        (60, "{0} Seconds Ago", "in {0} seconds", span => span.Seconds),
        (120, "A Minute Ago", "In A Minute", _ => 1),
        (2700, "{0} Minutes Ago", "In {0} Minutes", span => span.Minutes),
        (5400, "An Hour Ago", "In An Hour", _ => 1),
        (86_400, "{0} Hours Ago", "In {0} Hours", span => span.Hours),
        (172_800, "Yesterday", "Tomorrow", _ => 1),
        (2_592_000, "{0} Days Ago", "In {0} Days", span => span.Days),
        (5_184_000, "One Month Ago", "In One Month", _ => 1),
        (31_104_000, "{0} Months Ago", "In {0} Months", span => span.Days / 30),
        (63_072_000, "One Year Ago", "In One Year", _ => 1),
        (double.PositiveInfinity, "{0} Years Ago", "In {0} Years", span => span.Days / 365),
    ];

    // Each row applies to time spans below its limit in minutes: a short text, and how to calculate the number in it.
    private static readonly (double Below, string Text, Func<TimeSpan, double> Number)[] ShortTexts =
    [
        (0.75, "Seconds", _ => 0),
        (1.5, "1 Min", _ => 1),
        (45, "{0} Min", span => Math.Round(span.TotalMinutes)),
        (90, "1 Hr", _ => 1),
        (1440, "{0} Hrs", span => Math.Round(span.TotalHours)),
        (2880, "1 Day", _ => 1),
        (43_200, "{0} Days", span => span.Days),
        (86_400, "a Month", _ => 1),
        (525_600, "{0} Months", span => span.Days / 30),
        (1_051_200, "a Year", _ => 1),
        (double.PositiveInfinity, "{0} Years", span => span.Days / 365),
    ];

    /// <param name="dateTime">In UTC.</param>
    public static string GetFriendlyRelativeTime(DateTime dateTime) => GetFriendlyRelativeTime(dateTime - DateTime.UtcNow);

    /// <param name="fromNow">Negative for times in the past.</param>
    public static string GetFriendlyRelativeTime(TimeSpan fromNow)
    {
        var span = fromNow.Duration();
        if (span == TimeSpan.Zero) return "Right Now!";
        var row = Texts.First(row => span.TotalSeconds < row.Below);
        return string.Format(null, fromNow < TimeSpan.Zero ? row.Past : row.Future, row.Number(span));
    }

    /// <param name="input">In local time.</param>
    public static string ToRelativeDate(DateTime input) => ToRelativeDate(DateTime.Now - input);

    /// <param name="ago">Negative for times in the future.</param>
    public static string ToRelativeDate(TimeSpan ago)
    {
        var span = ago.Duration();
        var row = ShortTexts.First(row => span.TotalMinutes < row.Below);
        return string.Format(null, row.Text, row.Number(span)) + (ago < TimeSpan.Zero ? " from Now" : "");
    }
}
