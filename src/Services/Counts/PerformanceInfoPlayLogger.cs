using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Tells every ten seconds how smoothly a level runs, until it is over.</summary>
public sealed class PerformanceInfoPlayLogger
{
    private const int LOGGING_SECONDS = 10;

    private bool _isOver;

    public PerformanceInfoPlayLogger() => Measure().Forget();

    public void Finish() => _isOver = true;

    private async Task Measure()
    {
        var waits = GameLoop.Current.Waits;
        for (var seconds = LOGGING_SECONDS; ; seconds += LOGGING_SECONDS)
        {
            await waits.Seconds(LOGGING_SECONDS);
            if (_isOver) return;
            AnalyticsHelper.LogEvent(Constants.PerformanceInfoEventName, new EventParameters
            {
                { "kind", "performance" },
                { "where", TallymanStage.StageName },
                { "seconds", seconds },
                { "frames_per_second", Math.Round(Profile.GetFPS(LOGGING_SECONDS), 1) },
            });
        }
    }
}
