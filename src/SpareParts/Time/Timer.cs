using System.Globalization;

namespace VelModule.Utility;

/// <summary>Counts down to a moment of the player's own clock.</summary>
public sealed class Timer(DateTime destTime, TimeProvider? time = null)
{
    private readonly TimeProvider _time = time ?? TimeProvider.System;

    public DateTime DestTime { get; private set; } = destTime;

    public string DestTimeString => DestTime.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.CurrentCulture);

    public bool IsDone => Span <= TimeSpan.Zero;

    /// <summary>Negative once it is done.</summary>
    public TimeSpan Span => DestTime - _time.GetLocalNow().DateTime;

    public void Init(DateTime destTime) => DestTime = destTime;

    /// <summary>Hours, minutes and seconds; whole days are not shown.</summary>
    public string Display => DisplayByFormat("{0:d2}:{1:d2}:{2:d2}");

    public string DisplayByFormat(string format)
    {
        var left = Span;
        return string.Format(CultureInfo.CurrentCulture, format, left.Hours, left.Minutes, left.Seconds);
    }
}
