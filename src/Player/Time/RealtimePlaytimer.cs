using VovUzorudid.AnalyticsBase;

namespace Coppermere.Player;

/// <summary>Total time that the player has spent in the game, in seconds.</summary>
public sealed class RealtimePlaytimer
{
    private const string Key = "LIFETIME_PLAY_TIME_KEY";

    private int _minutes;

    public RealtimePlaytimer() => _minutes = Minutes;

    public float CurrentTotalPlaytime { get; private set; } = Preferences.Current.GetFloat(Key);

    private int Minutes => (int)(CurrentTotalPlaytime / 60);

    /// <summary>Stores the time after each full minute.</summary>
    public void Update(float seconds)
    {
        CurrentTotalPlaytime += seconds;
        if (Minutes == _minutes) return;
        _minutes = Minutes;
        Save();
        ActionEventManager.SetValue(Constants.AEO_Events.PLAY_TIME, _minutes / 10 * 10);
        ActionEventManager.SetValue(Constants.AEO_Events.FIRSTDAY_PLAY_TIME, Skan.GetPlayConversionValue(CurrentTotalPlaytime));
        if (_minutes is 22 or 55) AnalyticsHelper.LogEvent(Define.RealtimePlaytimeLog(_minutes), [], ANALYTICS_TYPE.OTHERS);
    }

    public void Save() => PreferenceSaver.Set(Key, CurrentTotalPlaytime);
}
