namespace Coppermere.Player;

/// <summary>Caches the player's records of levels, such as stars and losses.</summary>
public sealed class LevelInfoWrapper
{
    private readonly Dictionary<string, UserLevelData> _pool = [];
    private Preferences _source = Preferences.Current;
    private Action<UserLevelData>? _changed;

    /// <summary>Raised when the stars or losses of a level have changed. Not raised when another saved game is loaded.</summary>
    public static event Action<UserLevelData> Changed
    {
        add => Current._changed += value;
        remove => Current._changed -= value;
    }

    /// <summary>All cached records, by their storage keys.</summary>
    public static IReadOnlyDictionary<string, UserLevelData> ContextPool => Current._pool;

    private static LevelInfoWrapper Current
    {
        get
        {
            var state = GameLoop.Current.GetSingleton<LevelInfoWrapper>();
            if (state._source == Preferences.Current) return state;
            state._source = Preferences.Current; // another player's data was loaded, so the cached records are out of date
            state._pool.Clear();
            return state;
        }
    }

    public static UserLevelData Get(int level)
    {
        if (Current._pool.TryGetValue(UserLevelData.GetKey(level), out var data)) return data;
        data = UserLevelData.Load(level);
        Set(data);
        return data;
    }

    public static void Set(UserLevelData data) => Current._pool[UserLevelData.GetKey(data.Level)] = data;

    /// <summary>Clears the cache. Has to be called after stored records were changed directly.</summary>
    public static void ClearPool() => Current._pool.Clear();

    internal static void Change(UserLevelData data)
    {
        data.Save();
        Guarded.Raise(Current._changed, data);
    }
}
