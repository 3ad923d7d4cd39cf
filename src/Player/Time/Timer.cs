using System.Globalization;

namespace Utility;

/// <summary>A countdown to a point in time of the game's clock.</summary>
public sealed class Timer(DateTime destTimeUtc)
{
    private const string TimerDateFormat = "yyyy/MM/dd HH:mm:ss'Z'"; // with a Z for UTC; earlier versions stored local time without it

    public DateTime DestTimeUtc { get; internal set; } = destTimeUtc;

    /// <summary>The start of a timer isn't known, so the earliest date is stored instead.</summary>
    public static string StartTimeString => Write(DateTime.MinValue);

    /// <summary>The end time as it is stored.</summary>
    public string DestTimeString => Write(DestTimeUtc);

    public bool IsDone => DateTimeWrapper.NowUtc >= DestTimeUtc;

    /// <summary>Remaining time; negative after the end.</summary>
    public TimeSpan Span => DestTimeUtc - DateTimeWrapper.NowUtc;

    private static string Write(DateTime time) => time.ToString(TimerDateFormat, CultureInfo.InvariantCulture);
}
