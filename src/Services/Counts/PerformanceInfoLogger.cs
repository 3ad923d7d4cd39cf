using System.Diagnostics;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>
/// Logs when the player starts to move to another screen, and on arrival how long it took and at which frame rate. If the player
/// never arrives, only the start is logged.
/// </summary>
public sealed class PerformanceInfoLogger
{
    private readonly Clock _clock = GameLoop.Current.Clock;
    private readonly int _firstFrame = GameLoop.Current.Clock.FramesDrawn;
    private readonly long _start = Stopwatch.GetTimestamp();
    private readonly int _number = ++GameLoop.Current.GetSingleton<Counter>().Count;
    private readonly string _where;

    /// <param name="where">The screen that the player moves to.</param>
    public PerformanceInfoLogger(string where)
    {
        _where = where;
        Send("Enter");
    }

    /// <summary>Logs that the player has arrived, with the duration and the frame rate of the move.</summary>
    public void Leave()
    {
        var seconds = Stopwatch.GetElapsedTime(_start).TotalSeconds;
        Send("Leave", Math.Round(seconds, 2), Math.Round((_clock.FramesDrawn - _firstFrame) / seconds, 1));
    }

    private void Send(string timing, double? seconds = null, double? framesPerSecond = null) =>
        AnalyticsHelper.LogEvent(Constants.PerformanceInfoEventName, new EventParameters
        {
            { "kind", "movement" },
            { "starts_today", LoadingTimeLogger.StartsToday.Count },
            { "way", _number },
            { "timing", timing },
            { "where", _where },
            { "seconds", seconds },
            { "frames_per_second", framesPerSecond },
        });

    /// <summary>Number of moves between screens since the start of the game.</summary>
    private sealed class Counter
    {
        public int Count { get; set; }
    }
}
