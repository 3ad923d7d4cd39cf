using System.Globalization;

namespace VelModule.Utility;

/// <summary>Counts down to a date in the player's local time.</summary>
public sealed class Timer(DateTime destTime, TimeProvider? time = null)
{
    private readonly TimeProvider _time = time ?? TimeProvider.System;

    public DateTime DestTime { get; private set; } = destTime;

    public string DestTimeString => DestTime.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.CurrentCulture);

    public bool IsDone => Span <= TimeSpan.Zero;

    /// <summary>Time that is left; negative after the end.</summary>
    public TimeSpan Span => DestTime - _time.GetLocalNow().DateTime;

    public void Init(DateTime destTime) => DestTime = destTime;

    /// <summary>Hours, minutes and seconds that are left, without whole days. The numbers are negative after the end.</summary>
    public string Display => DisplayByFormat("{0:d2}:{1:d2}:{2:d2}");

    public string DisplayByFormat(string format)
    {
        var remaining = Span;
        return string.Format(CultureInfo.CurrentCulture, format, remaining.Hours, remaining.Minutes, remaining.Seconds);
    }
}
