using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>Weeks and days of the game's clock, in local time.</summary>
public static class TimeHelper
{
    /// <summary>From Monday, which is 0.</summary>
    public static int DayOfWeekIndex(DayOfWeek day) => ((int)day + 6) % 7;

    /// <summary>The first one after today, at midnight.</summary>
    public static DateTime GetNextMonday() => DateTimeWrapper.Today.StartOfWeek(DayOfWeek.Monday).AddDays(7);

    /// <summary>A moment of the week that began last Monday.</summary>
    public static DateTime GetCurrentWeekDateTime(DayOfWeek day, int hours, int minutes, int seconds) =>
        DateTimeWrapper.Today.StartOfWeek(DayOfWeek.Monday).AddDays(DayOfWeekIndex(day)) + new TimeSpan(hours, minutes, seconds);

    public static TimeSpan GetSpanUntilTomorrow() => DateTimeWrapper.Tomorrow.ToUniversalTime() - DateTimeWrapper.NowUtc;

    /// <summary>How the time that an event has left is written.</summary>
    public static string GetEventTimerFormat(TimeSpan span) => span.Days < 1 ? "hh':'mm':'ss" : "%d' days'";

    /// <summary>From Sunday to Saturday.</summary>
    public static bool AreDatesAreInTheSameWeek(DateTime one, DateTime other) => WeekOf(one) == WeekOf(other);

    private static long WeekOf(DateTime date) => (date.Ticks / TimeSpan.TicksPerDay + 1) / 7; // the first day of all was a Monday
}
