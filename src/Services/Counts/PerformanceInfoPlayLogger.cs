using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace VelModule.CommonLog;

/// <summary>Logs the frame rate of a level every ten seconds until it ends.</summary>
public sealed class PerformanceInfoPlayLogger
{
    private const int LOGGING_SECONDS = 10;

    private readonly DailyCounter _levelsToday = new("PERFORMANCE_INFO_PLAY_LOGGER_ORDER", "PERFORMANCE_INFO_PLAY_LOGGER_ORDER_DATE");
    private int _moves;
    private bool _isFinished;

    public PerformanceInfoPlayLogger()
    {
        _levelsToday.Add();
        Measure().Forget();
    }

    public void AddMoveCount(int count) => _moves += count;

    public void Finish() => _isFinished = true;

    private async Task Measure()
    {
        var waits = GameLoop.Current.Waits;
        for (var seconds = LOGGING_SECONDS; ; seconds += LOGGING_SECONDS)
        {
            await waits.Seconds(LOGGING_SECONDS);
            if (_isFinished) return;
            AnalyticsHelper.LogEvent(Constants.PerformanceInfoEventName, new EventParameters
            {
                { "kind", "performance" },
                { "levels_today", _levelsToday.Count },
                { "where", TallymanStage.StageName },
                { "seconds", seconds },
                { "moves", _moves },
                { "frames_per_second", Math.Round(Profile.GetFPS(LOGGING_SECONDS), 1) },
            });
        }
    }
}
