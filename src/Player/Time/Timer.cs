using System.Globalization;

namespace Utility;

/// <summary>A moment of the game's clock that something waits for.</summary>
public sealed class Timer(DateTime destTimeUtc)
{
    private const string TimerDateFormat = "yyyy/MM/dd HH:mm:ss'Z'"; // earlier versions stored local time without the Z

    public DateTime DestTimeUtc { get; internal set; } = destTimeUtc;

    /// <summary>Nobody keeps when a timer began: it is stored as the beginning of all time.</summary>
    public static string StartTimeString => Write(DateTime.MinValue);

    /// <summary>The end as it is stored.</summary>
    public string DestTimeString => Write(DestTimeUtc);

    public bool IsDone => DateTimeWrapper.NowUtc >= DestTimeUtc;

    /// <summary>What is left; negative once done.</summary>
    public TimeSpan Span => DestTimeUtc - DateTimeWrapper.NowUtc;

    private static string Write(DateTime time) => time.ToString(TimerDateFormat, CultureInfo.InvariantCulture);
}
