using System.Text.Json.Nodes;
using Tarnwick;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Saves level records as early versions did: in the shared database, for players who haven't signed in. Only testers
/// can start uploads and downloads.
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
        LevelInfoWrapper.Changed += MarkDirty;
    }

    /// <summary>The instance that the running game uses. Null without a shared database.</summary>
    public static DataSync? Current
    {
        get => GameLoop.Current.GetSingleton<State>().Sync;
        set => GameLoop.Current.GetSingleton<State>().Sync = value;
    }

    public static bool IsAvailable => HeliosHelper.IsReadyToSocialLogin;

    /// <summary>Uploads the levels that have changed since the last upload, and the global data. Returns false if the database can't be reached.</summary>
    public async Task<bool> SaveAllDirtyAsync() => await SaveDirtyLevels() && await SaveGlobalDataAsync();

    /// <summary>Uploads the changed levels. If this fails, the next call sends them again.</summary>
    public async Task<bool> SaveDirtyLevels()
    {
        var changed = _userLevelsData.Values.ToArray();
        if (!await SaveLevelsAsync(changed)) return false;
        foreach (var data in changed)
            if (_userLevelsData[data.Level] == data) _userLevelsData.Remove(data.Level); // keeps levels that have changed again during the upload
        return true;
    }

    /// <summary>Uploads all of these levels, or none if the database can't be reached.</summary>
    public async Task<bool> SaveLevelsAsync(IReadOnlyCollection<UserLevelData> saveLevels) => saveLevels.Count == 0
        || await TryCall(() => _database.Change(RemoteDataHelper.GetUserDataKey(LevelsKey), records => Merge(records as JsonArray ?? [], saveLevels)));

    public Task<bool> SaveAllLevelsAsync() => TryCall(() =>
        _database.SaveToUserJsonAsync(LevelsKey, Merge([], [.. Enumerable.Range(0, PlayerInfo.HighestClearedLevelIndex + 1).Select(LevelInfoWrapper.Get)])));

    public Task<bool> SaveGlobalDataAsync() => TryCall(() => _database.SaveToUserJsonAsync(RootKey + "/" + GlobalDataKey, new UserGlobalData()));

    public async Task<bool> OverwriteLocalToRemote() => await SaveAllLevelsAsync() && await SaveGlobalDataAsync();

    /// <summary>Loads the level records from the database. Returns false and changes nothing if this fails.</summary>
    public async Task<bool> OverwriteRemoteToLocal()
    {
        UserLevelData?[]? records = null;
        await TryCall(async () => (records = await _database.LoadFromUserAsync<UserLevelData?[]>(LevelsKey)) is not null);
        foreach (var record in records ?? []) record?.Save();
        return records is { Length: > 0 };
    }

    public Task<bool> RemoveServerDataAsync() => TryCall(() => _database.RemoveAtUserAsync(RootKey));

    private void MarkDirty(UserLevelData data)
    {
        if (IsAvailable) _userLevelsData[data.Level] = data;
    }

    /// <summary>Puts the changed records into the database's list, where a record's index is the level's number.</summary>
    private static JsonArray Merge(JsonArray records, IEnumerable<UserLevelData> changed)
    {
        foreach (var data in changed)
        {
            while (records.Count <= data.Level) records.Add((JsonNode?)null);
            records[data.Level] = RemoteDataHelper.ToNode(data with { Dirty = 0 });
        }
        return records;
    }

    private static async Task<bool> TryCall(Func<Task<bool>> call)
    {
        try
        {
            return await call();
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
