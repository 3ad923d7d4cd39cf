using System.Text.Json;
using System.Text.Json.Nodes;
using Tarnwick;
using Utility;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Keeps the records of levels as early versions did: in the database that all players share, for who hasn't signed in.</summary>
public sealed class DataSync
{
    private const string RootKey = "userdata";
    private const string LevelsKey = RootKey + "/levelsdata";

    private readonly IRealtimeDatabase _database;
    private readonly Dictionary<int, UserLevelData> _userLevelsData = [];

    public DataSync(IRealtimeDatabase database)
    {
        _database = database;
        LevelInfoWrapper.Changed += Note;
    }

    public static bool IsAvailable => HeliosHelper.IsReadyToSocialLogin;

    /// <summary>Sends what has changed since the last time. False when nobody answers: then the next time brings it.</summary>
    public async Task<bool> SaveDirtyLevels()
    {
        var changed = _userLevelsData.Values.ToArray();
        if (changed.Length == 0) return true;
        if (!await Reach(() => _database.Change(RemoteDataHelper.GetUserDataKey(LevelsKey), records => Add(records as JsonArray ?? [], changed)))) return false;
        foreach (var data in changed)
            if (_userLevelsData[data.Level] == data) _userLevelsData.Remove(data.Level); // or it has changed once more meanwhile
        return true;
    }

    /// <summary>False when nobody answers.</summary>
    public Task<bool> OverwriteLocalToRemote() => Write(LevelsKey, Add([], [.. Enumerable.Range(0, PlayerInfo.HighestClearedLevelIndex + 1).Select(LevelInfoWrapper.Get)]));

    /// <summary>False when there is nothing, or nobody answers. Then all is as before.</summary>
    public async Task<bool> OverwriteRemoteToLocal()
    {
        UserLevelData?[]? records = null;
        await Reach(async () => (records = await _database.LoadFromUserAsync<UserLevelData?[]>(LevelsKey)) is not null);
        foreach (var record in records ?? []) record?.Save();
        return records is { Length: > 0 };
    }

    /// <summary>False when nobody answers.</summary>
    public Task<bool> RemoveServerDataAsync() => Write(RootKey, null);

    private void Note(UserLevelData data)
    {
        if (IsAvailable) _userLevelsData[data.Level] = data;
    }

    /// <summary>The place in the list is the level's number.</summary>
    private static JsonArray Add(JsonArray records, UserLevelData[] changed)
    {
        foreach (var data in changed)
        {
            while (records.Count <= data.Level) records.Add((JsonNode?)null);
            records[data.Level] = ToNode(data with { Dirty = 0 });
        }
        return records;
    }

    private static JsonNode? ToNode(object value) => JsonSerializer.SerializeToNode(value, SerializeHelper.SerializerSettings);

    private Task<bool> Write(string key, JsonNode? value) => Reach(async () =>
    {
        await _database.Write(RemoteDataHelper.GetUserDataKey(key), value);
        return true;
    });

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
}
