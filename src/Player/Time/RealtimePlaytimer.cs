namespace Coppermere.Player;

/// <summary>How long the player has played in his life, in seconds.</summary>
public sealed class RealtimePlaytimer
{
    private const string Key = "LIFETIME_PLAY_TIME_KEY";

    private int _minutes;

    public float CurrentTotalPlaytime { get; private set; } = Preferences.Current.GetFloat(Key);

    /// <summary>Every full minute is stored.</summary>
    public void Update(float seconds)
    {
        CurrentTotalPlaytime += seconds;
        var minutes = (int)(CurrentTotalPlaytime / 60);
        if (minutes == _minutes) return;
        _minutes = minutes;
        Save();
    }

    public void Save()
    {
        Preferences.Current.SetFloat(Key, CurrentTotalPlaytime);
        Preferences.Current.Save();
    }
}
