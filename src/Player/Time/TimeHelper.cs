namespace Coppermere.Player;

/// <summary>Weeks and days of the game's clock, in local time.</summary>
public static class TimeHelper
{
    /// <summary>From Monday, which is 0.</summary>
    public static int DayOfWeekIndex(DayOfWeek day) => ((int)day + 6) % 7;

    /// <summary>The first one after today, at midnight.</summary>
    public static DateTime GetNextMonday() => DateTimeWrapper.Today.AddDays(7 - DayOfWeekIndex(DateTimeWrapper.Today.DayOfWeek));

    /// <summary>A moment of the week that began last Monday.</summary>
    public static DateTime GetCurrentWeekDateTime(DayOfWeek day, int hours, int minutes, int seconds) =>
        DateTimeWrapper.Today.AddDays(DayOfWeekIndex(day) - DayOfWeekIndex(DateTimeWrapper.Today.DayOfWeek)) + new TimeSpan(hours, minutes, seconds);

    public static TimeSpan GetSpanUntilTomorrow() => DateTimeWrapper.Tomorrow.ToUniversalTime() - DateTimeWrapper.NowUtc;

    /// <summary>How the time that an event has left is written.</summary>
    public static string GetEventTimerFormat(TimeSpan span) => span.Days < 1 ? "hh':'mm':'ss" : "%d' days'";

    /// <summary>From Sunday to Saturday.</summary>
    public static bool AreDatesAreInTheSameWeek(DateTime one, DateTime other) => StartOfWeek(one) == StartOfWeek(other);

    private static long StartOfWeek(DateTime date) => date.Date.Ticks / TimeSpan.TicksPerDay - (int)date.DayOfWeek;
}
