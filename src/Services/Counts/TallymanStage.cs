namespace VelModule.CommonLog;

/// <summary>Where players are when they gain, spend or are offered something: the level that was begun last, and which play of it.</summary>
public static class TallymanStage
{
    private const string NameKey = "TALLYMAN_STAGE_NAME_KEY";

    /// <summary>The play that goes on, by the name that its record has too; none on the map.</summary>
    public static string? Session
    {
        get => Here.Session;
        set => Here.Session = value;
    }

    public static string StageName
    {
        get
        {
            var name = Preferences.Current.GetString(NameKey);
            return string.IsNullOrEmpty(Session) ? name : $"{name}&{Session}";
        }
    }

    private static State Here => GameLoop.Current.The<State>();

    public static void SetStageName(string stageName) => Remember.Set(NameKey, stageName);

    private sealed class State
    {
        public string? Session { get; set; }
    }
}
