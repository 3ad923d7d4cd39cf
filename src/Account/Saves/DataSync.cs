using System.Text.Json.Nodes;
using Tarnwick;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Keeps the records of levels as early versions did: in the database that all players share, for who hasn't signed in. Testers send
/// them there and get them back.
/// </summary>
public sealed class DataSync
{
    private const string RootKey = "userdata";
    private const string LevelDataKey = "levelsdata";
    private const string GlobalDataKey = "globaldata";
    private const string LevelsKey = RootKey + "/" + LevelDataKey;

    private readonly IRealtimeDatabase _database;
    private readonly Dictionary<int, UserLevelData> _userLevelsData = [];

    public DataSync(IRealtimeDatabase database)
    {
        _database = database;
        LevelInfoWrapper.Changed += Note;
    }

    /// <summary>The one of this game. Null where players share no database.</summary>
    public static DataSync? Current
    {
        get => GameLoop.Current.The<State>().Sync;
        set => GameLoop.Current.The<State>().Sync = value;
    }

    public static bool IsAvailable => HeliosHelper.IsReadyToSocialLogin;

    /// <summary>Sends all that has changed since the last time. False when nobody answers.</summary>
    public async Task<bool> SaveAllDirtyAsync() => await SaveDirtyLevels() && await SaveGlobalDataAsync();

    /// <summary>Levels only. What didn't arrive the next time brings.</summary>
    public async Task<bool> SaveDirtyLevels()
    {
        var changed = _userLevelsData.Values.ToArray();
        if (!await SaveLevelsAsync(changed)) return false;
        foreach (var data in changed)
            if (_userLevelsData[data.Level] == data) _userLevelsData.Remove(data.Level); // or it has changed once more meanwhile
        return true;
    }

    /// <summary>All of them, or none when nobody answers.</summary>
    public async Task<bool> SaveLevelsAsync(IReadOnlyCollection<UserLevelData> saveLevels) => saveLevels.Count == 0
        || await Reach(() => _database.Change(RemoteDataHelper.GetUserDataKey(LevelsKey), records => Add(records as JsonArray ?? [], saveLevels)));

    /// <summary>False when nobody answers, as below.</summary>
    public Task<bool> SaveAllLevelsAsync() => Reach(() =>
        _database.SaveToUserJsonAsync(LevelsKey, Add([], [.. Enumerable.Range(0, PlayerInfo.HighestClearedLevelIndex + 1).Select(LevelInfoWrapper.Get)])));

    public Task<bool> SaveGlobalDataAsync() => Reach(() => _database.SaveToUserJsonAsync(RootKey + "/" + GlobalDataKey, new UserGlobalData()));

    /// <summary>Nothing stays of what was there before.</summary>
    public async Task<bool> OverwriteLocalToRemote() => await SaveAllLevelsAsync() && await SaveGlobalDataAsync();

    /// <summary>False when there is nothing, or nobody answers. Then all is as before.</summary>
    public async Task<bool> OverwriteRemoteToLocal()
    {
        UserLevelData?[]? records = null;
        await Reach(async () => (records = await _database.LoadFromUserAsync<UserLevelData?[]>(LevelsKey)) is not null);
        foreach (var record in records ?? []) record?.Save();
        return records is { Length: > 0 };
    }

    public Task<bool> RemoveServerDataAsync() => Reach(() => _database.RemoveAtUserAsync(RootKey));

    private void Note(UserLevelData data)
    {
        if (IsAvailable) _userLevelsData[data.Level] = data;
    }

    /// <summary>The place in the list is the level's number.</summary>
    private static JsonArray Add(JsonArray records, IEnumerable<UserLevelData> changed)
    {
        foreach (var data in changed)
        {
            while (records.Count <= data.Level) records.Add((JsonNode?)null);
            records[data.Level] = RemoteDataHelper.ToNode(data with { Dirty = 0 });
        }
        return records;
    }

    private static async Task<bool> Reach(Func<Task<bool>> ask)
    {
        try
        {
            return await ask();
        }
        catch (IOException)
        {
            return false;
        }
    }

    private sealed class State
    {
        public DataSync? Sync { get; set; }
    }
}
