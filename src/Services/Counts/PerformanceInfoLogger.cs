using System.Diagnostics;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>
/// Tells that the player is on his way to another place in the game, and when he is there, how long that took and how smoothly it
/// went. Of who never arrives only the first is told.
/// </summary>
public sealed class PerformanceInfoLogger
{
    private readonly Clock _clock = GameLoop.Current.Clock;
    private readonly int _picturesBefore = GameLoop.Current.Clock.Pictures;
    private readonly long _start = Stopwatch.GetTimestamp();
    private readonly int _way = ++GameLoop.Current.The<Ways>().Count;
    private readonly string _where;

    /// <param name="where">It leads.</param>
    public PerformanceInfoLogger(string where)
    {
        _where = where;
        Send("Enter");
    }

    /// <summary>He is there.</summary>
    public void Leave()
    {
        var seconds = Stopwatch.GetElapsedTime(_start).TotalSeconds;
        Send("Leave", Math.Round(seconds, 2), Math.Round((_clock.Pictures - _picturesBefore) / seconds, 1));
    }

    private void Send(string timing, double? seconds = null, double? framesPerSecond = null) =>
        AnalyticsHelper.LogEvent(Constants.PerformanceInfoEventName, new EventParameters
        {
            { "kind", "movement" },
            { "starts_today", LoadingTimeLogger.StartsToday.Count },
            { "way", _way },
            { "timing", timing },
            { "where", _where },
            { "seconds", seconds },
            { "frames_per_second", framesPerSecond },
        });

    /// <summary>Since the game has started.</summary>
    private sealed class Ways
    {
        public int Count { get; set; }
    }
}
