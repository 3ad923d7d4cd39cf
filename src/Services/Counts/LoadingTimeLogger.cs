using VelModule.Core;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Base;

namespace VelModule.CommonLog;

/// <summary>Tells once how long the game took to load. A player who put it aside meanwhile hasn't waited: nothing is told of him.</summary>
public sealed class LoadingTimeLogger : IApplicationEventListener
{
    private readonly IntPreferences _starts = new("LOADING_TIME_LOGGER_TOTAL_RUN_COUNT");
    private bool _isOver;

    /// <summary>Counts this start of the game.</summary>
    public LoadingTimeLogger()
    {
        _starts.Set(_starts.Get(0) + 1);
        StartsToday.Add();
        ApplicationEventHelper.AddListener(this);
    }

    internal static DailyCounter StartsToday => new("LOADING_TIME_LOGGER_DAILY_RUN_COUNT", "LOADING_TIME_LOGGER_SEND_DATE");

    public void OnApplicationPause(bool paused) => _isOver |= paused;

    public void SendLog()
    {
        if (_isOver) return;
        _isOver = true;
        AnalyticsHelper.LogEvent(Constants.LoadingTimeEventName, new EventParameters
        {
            { "seconds", BootTimeLogger.SecondsSinceStart },
            { "starts", _starts.Get(0) },
            { "starts_today", StartsToday.Count },
        });
    }
}
