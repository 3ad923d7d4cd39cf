namespace VelModule.CommonLog;

/// <summary>Place in the game that other events refer to: the level started last, and the ID of the attempt.</summary>
public static class TallymanStage
{
    private const string NameKey = "TALLYMAN_STAGE_NAME_KEY";

    /// <summary>ID of the current attempt at a level, the same as in its "Clearinfo" event. Null on the map.</summary>
    public static string? Session
    {
        get => Current.Session;
        set => Current.Session = value;
    }

    public static string StageName
    {
        get
        {
            var name = Preferences.Current.GetString(NameKey);
            return string.IsNullOrEmpty(Session) ? name : $"{name}&{Session}";
        }
    }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static void SetStageName(string stageName) => PreferenceSaver.Set(NameKey, stageName);

    private sealed class State
    {
        public string? Session { get; set; }
    }
}
