namespace Coppermere.Player;

/// <summary>Caches the records of levels.</summary>
public sealed class LevelInfoWrapper
{
    private readonly Dictionary<string, UserLevelData> _pool = [];
    private Preferences _source = Preferences.Current;
    private Action<UserLevelData>? _changed;

    /// <summary>Raised when the player has won more stars in a level, or has lost it. Not raised when another saved game is loaded.</summary>
    public static event Action<UserLevelData> Changed
    {
        add => Here._changed += value;
        remove => Here._changed -= value;
    }

    /// <summary>All cached records, by their storage keys.</summary>
    public static IReadOnlyDictionary<string, UserLevelData> ContextPool => Here._pool;

    private static LevelInfoWrapper Here
    {
        get
        {
            var here = GameLoop.Current.GetSingleton<LevelInfoWrapper>();
            if (here._source == Preferences.Current) return here;
            here._source = Preferences.Current; // another player's data was loaded
            here._pool.Clear();
            return here;
        }
    }

    public static UserLevelData Get(int level)
    {
        if (Here._pool.TryGetValue(UserLevelData.GetKey(level), out var data)) return data;
        data = UserLevelData.Load(level);
        Set(data);
        return data;
    }

    public static void Set(UserLevelData data) => Here._pool[UserLevelData.GetKey(data.Level)] = data;

    /// <summary>Has to be called after stored records were changed directly.</summary>
    public static void ClearPool() => Here._pool.Clear();

    internal static void Change(UserLevelData data)
    {
        data.Save();
        Guarded.Raise(Here._changed, data);
    }
}
