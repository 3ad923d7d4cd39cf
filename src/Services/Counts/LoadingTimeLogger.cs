using VelModule.Core;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Base;

namespace VelModule.CommonLog;

/// <summary>Tells once how long the game took to load. A player who put it aside meanwhile hasn't waited: nothing is told of him.</summary>
public sealed class LoadingTimeLogger : IApplicationEventListener
{
    private readonly DateTimePreferences _day = new("LOADING_TIME_LOGGER_SEND_DATE", DateTime.MinValue);
    private readonly IntPreferences _startsToday = new("LOADING_TIME_LOGGER_DAILY_RUN_COUNT");
    private readonly IntPreferences _starts = new("LOADING_TIME_LOGGER_TOTAL_RUN_COUNT");
    private bool _isOver;

    /// <summary>Counts this start of the game.</summary>
    public LoadingTimeLogger()
    {
        if (_day.Get() < DateTime.Today) _startsToday.Set(0);
        _day.Set(DateTime.Today);
        _startsToday.Set(_startsToday.Get(0) + 1);
        _starts.Set(_starts.Get(0) + 1);
        Preferences.Current.Save();
        ApplicationEventHelper.AddListener(this);
    }

    public void OnApplicationPause(bool paused) => _isOver |= paused;

    public void SendLog()
    {
        if (_isOver) return;
        _isOver = true;
        AnalyticsHelper.LogEvent(Constants.LoadingTimeEventName, new EventParameters
        {
            { "seconds", BootTimeLogger.SecondsSinceStart },
            { "starts", _starts.Get(0) },
            { "starts_today", _startsToday.Get(0) },
        });
    }
}
