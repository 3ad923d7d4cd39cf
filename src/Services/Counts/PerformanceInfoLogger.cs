using System.Diagnostics;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Tells how long the player was on his way to another place in the game, and how smoothly that went.</summary>
/// <param name="where">It leads.</param>
public sealed class PerformanceInfoLogger(string where)
{
    private readonly Clock _clock = GameLoop.Current.Clock;
    private readonly int _picturesBefore = GameLoop.Current.Clock.Pictures;
    private readonly long _start = Stopwatch.GetTimestamp();

    /// <summary>He is there.</summary>
    public void Leave()
    {
        var seconds = Stopwatch.GetElapsedTime(_start).TotalSeconds;
        AnalyticsHelper.LogEvent(Constants.PerformanceInfoEventName, new EventParameters
        {
            { "kind", "movement" },
            { "where", where },
            { "seconds", Math.Round(seconds, 2) },
            { "frames_per_second", Math.Round((_clock.Pictures - _picturesBefore) / seconds, 1) },
        });
    }
}
