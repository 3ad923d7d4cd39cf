using System.Text.Json;
using Tarnwick;
using Utility;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>Keeps the records of levels as early versions did: in the database that all players share, for who hasn't signed in.</summary>
public sealed class DataSync(IRealtimeDatabase database)
{
    private const string LevelsKey = "userdata/levelsdata";

    public static bool IsAvailable => HeliosHelper.IsReadyToSocialLogin;

    /// <summary>False when nobody answers.</summary>
    public Task<bool> OverwriteLocalToRemote() => Write([.. Enumerable.Range(0, PlayerInfo.HighestClearedLevelIndex + 1).Select(LevelRecord.Of)]);

    /// <summary>False when there is nothing, or nobody answers. Then all is as before.</summary>
    public async Task<bool> OverwriteRemoteToLocal()
    {
        try
        {
            if (await database.LoadFromUserAsync<LevelRecord?[]>(LevelsKey) is not { Length: > 0 } records) return false;
            foreach (var record in records) record?.Store();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>False when nobody answers.</summary>
    public Task<bool> RemoveServerDataAsync() => Write([]);

    private async Task<bool> Write(LevelRecord[] records)
    {
        try
        {
            await database.Write(RemoteDataHelper.GetUserDataKey(LevelsKey), JsonSerializer.SerializeToNode(records, SerializeHelper.SerializerSettings)!);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    /// <summary>As the database has it: the place in the list is the level's number, so that there is a level 0.</summary>
    private sealed record LevelRecord(int levelOneBasedIndex, int StarCount, int FailCount, int StraightFailCount)
    {
        public static LevelRecord Of(int level) =>
            new(level, Coppermere.Player.StarCount.Get(level), BeforeClearFailCount.Get(level), Coppermere.Player.FailCount.Get(level));

        public void Store()
        {
            Coppermere.Player.StarCount.Set(levelOneBasedIndex, StarCount);
            BeforeClearFailCount.Set(levelOneBasedIndex, FailCount);
            Coppermere.Player.FailCount.Set(levelOneBasedIndex, StraightFailCount);
        }
    }
}
