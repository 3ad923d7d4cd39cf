using VelModule.Core;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Base;

namespace VelModule.CommonLog;

/// <summary>Logs once how long the game took to load. Logs nothing if the player paused the app while it was loading.</summary>
public sealed class LoadingTimeLogger : IApplicationEventListener
{
    private readonly IntPreferences _starts = new("LOADING_TIME_LOGGER_TOTAL_RUN_COUNT");
    private bool _isDone;

    /// <summary>Counts this start of the game. The number of starts is logged with the loading time.</summary>
    public LoadingTimeLogger()
    {
        _starts.Set(_starts.Get(0) + 1);
        StartsToday.Add();
        ApplicationEventHelper.AddListener(this);
    }

    internal static DailyCounter StartsToday => new("LOADING_TIME_LOGGER_DAILY_RUN_COUNT", "LOADING_TIME_LOGGER_SEND_DATE");

    public void OnApplicationPause(bool paused) => _isDone |= paused;

    public void SendLog()
    {
        if (_isDone) return;
        _isDone = true;
        AnalyticsHelper.LogEvent(Constants.LoadingTimeEventName, new EventParameters
        {
            { "seconds", BootTimeLogger.SecondsSinceStart },
            { "starts", _starts.Get(0) },
            { "starts_today", StartsToday.Count },
        });
    }
}
