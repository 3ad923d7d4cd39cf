using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>Weeks and days of the game's clock, in local time.</summary>
public static class TimeHelper
{
    /// <summary>Returns 0 for Monday and 6 for Sunday.</summary>
    public static int DayOfWeekIndex(DayOfWeek day) => ((int)day + 6) % 7;

    /// <summary>Returns the midnight at which the next Monday after today begins.</summary>
    public static DateTime GetNextMonday() => DateTimeWrapper.Today.StartOfWeek(DayOfWeek.Monday).AddDays(7);

    /// <summary>Returns a local time in the current week, which starts on Monday.</summary>
    public static DateTime GetCurrentWeekDateTime(DayOfWeek day, int hours, int minutes, int seconds) =>
        DateTimeWrapper.Today.StartOfWeek(DayOfWeek.Monday).AddDays(DayOfWeekIndex(day)) + new TimeSpan(hours, minutes, seconds);

    public static TimeSpan GetSpanUntilTomorrow() => GetSpanUntil(DateTimeWrapper.Tomorrow);

    /// <summary>Returns the time until a local time. Correct even if daylight saving time begins or ends before it.</summary>
    public static TimeSpan GetSpanUntil(DateTime time) => time.ToUniversalTime() - DateTimeWrapper.NowUtc;

    /// <summary>Returns the format for the remaining time of an event.</summary>
    public static string GetEventTimerFormat(TimeSpan span) => span.Days < 1 ? "hh':'mm':'ss" : "%d' days'";

    /// <summary>Whether two dates are in the same week. For this method, weeks start on Sunday.</summary>
    public static bool AreDatesAreInTheSameWeek(DateTime first, DateTime second) => WeekOf(first) == WeekOf(second);

    private static long WeekOf(DateTime date) => (date.Ticks / TimeSpan.TicksPerDay + 1) / 7; // day 0 was a Monday; adding 1 makes weeks start on Sunday
}
