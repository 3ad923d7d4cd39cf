namespace Coppermere.Player;

/// <summary>The game's clock. All timers and daily events use it, and never the device's clock.</summary>
public static class DateTimeWrapper
{
    public static DateTime NowUtc => GameLoop.Current.GetSingleton<DeviceClock>().NowUtc;

    public static DateTime Now => NowUtc.ToLocalTime();

    public static DateTime Today => Now.Date;

    public static DateTime Tomorrow => Today.AddDays(1);

    public static DateTime TodayUtc => NowUtc.Date;

    public static DateTime TomorrowUtc => TodayUtc.AddDays(1);
}
