using System.Globalization;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    private const int ReadyTries = 15; // one per second

    /// <summary>Syncs the game after a login, which happens at the start and when the player signs in.</summary>
    public static async Task<SyncResult> SyncWithLoginResult(LoginResult login)
    {
        var here = Here;
        var (result, choice) = login switch
        {
            _ when !IsAllowedDataSync => (SyncResult.NotAllowed, ResolveDataConflictResult.None),
            LoginResult.Success => await Sync(),
            LoginResult.SuccessWithResolveDuplicateLogin => (SyncResult.Success, ResolveDataConflictResult.None), // the login has synced the game
            _ => (SyncResult.Fail, ResolveDataConflictResult.None),
        };
        if (result == SyncResult.Success && RestoreStash(here)) (result, choice) = await Sync();
        if (result != SyncResult.NotAllowed) Preferences.Current.Save();
        if (login == LoginResult.SuccessWithResolveDuplicateLogin) Upload().Forget();
        Guarded.Raise(here.OnCompleteDataSync, result, choice);
        return result;
    }

    /// <summary>Syncs this device with the server. If this fails, both stay unchanged.</summary>
    /// <returns>The result, and what the player has chosen in case of a conflict.</returns>
    public static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> Sync()
    {
        var here = Here;
        if (!await WaitUntilReadyToSync()) return (SyncResult.Fail, default);
        var outcome = await here.RunExclusively(() => SyncNow(here));
        Upload().Forget();
        return outcome;
    }

    /// <summary>Waits until all parts of the game can be read.</summary>
    private static async Task<bool> WaitUntilReadyToSync()
    {
        for (var tries = 0; !IsReadyToSync; tries++)
        {
            if (!HeliosHelper.IsReady || tries == ReadyTries) return false;
            await GameLoop.Current.Waits.Seconds(1);
        }
        return true;
    }

    /// <summary>Whether an account has a game in which a level was won. Also true if the server can't tell.</summary>
    public static async Task<bool> HasGame(string sessionKey) =>
        await Load(sessionKey, MakeUnknownStamp()) is not { } server || (server.result != Backend.FirstSync && Read(server) is not { Level: < 1 });

    /// <summary>Called when the player returns to the game, to fetch progress from other devices.</summary>
    private static async Task CatchUp()
    {
        if (!IsAllowedDataSync || Here.IsConflictPostponed) return;
        if (HeliosHelper.CurrentState == LoginState.Disconnected) await HeliosHelper.RetryInitAsync(); // every login syncs the game
        else await Sync();
    }

    private static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> SyncNow(State here)
    {
        var choice = ResolveDataConflictResult.None;
        here.IsInSync = here.IsConflictPostponed = false;
        // Stop uploads from other devices first, so that the server's game can't change while the player is choosing.
        if (!await ClaimUploads() || await Load(HeliosHelper.SessionKey, LastUpdatedAt) is not { } server) return (SyncResult.Fail, choice);
        if (server.result == Backend.FirstSync)
        {
            await ReplaceServerGame(here);
        }
        else if (server is { result: Success, isEqual: true, lastUpdatedAt: { } stamp })
        {
            Preferences.Current.SetString(LastUpdatedAtKey, stamp); // the answer to the last upload may have been lost
            here.IsInSync = true;
        }
        else if (Read(server) is { } game)
        {
            // If only hidden data such as event counters is newer here, the player isn't asked.
            var isNewer = game.Stamp == Origin && ClientGame.HasSameProgress(game);
            choice = isNewer ? ResolveDataConflictResult.SelectClient : await Choose(here, game);
            if (choice == ResolveDataConflictResult.SelectClient) await ReplaceServerGame(here);
            else if (choice == ResolveDataConflictResult.SelectServer) ReplaceLocalGame(here, game);
        }
        return (here.IsInSync ? SyncResult.Success : SyncResult.Fail, choice);
    }

    private static async Task<bool> ClaimUploads() => await Backend.UpdateDeviceId(HeliosHelper.SessionKey, new(DeviceId)) is { result: Success };

    /// <param name="stamp">The server leaves out the data if its game still has this stamp.</param>
    private static Task<LoadDataIfNotEqualResult?> Load(string sessionKey, string stamp) =>
        Backend.LoadDataIfNotEqual(sessionKey, new(
            DeviceId, stamp, DataConverters.Sum(converter => converter.GetAllClientDataIndices().Count()), Preferences.Current.GetString(UploadIdKey)));

    /// <summary>Uploads the whole game of this device.</summary>
    private static async Task<bool> ReplaceServerGame(State here)
    {
        var changes = here.Changes;
        var game = ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr());
        if (NextUpload() is not { } uploadId) return false;
        var answer = await Backend.ReplaceDataIfNotEqual(HeliosHelper.SessionKey, new(DeviceId, LastUpdatedAt, game, uploadId));
        return answer is { result: Success or Backend.NoNeed } && MarkInSync(here, answer.lastUpdatedAt ?? LastUpdatedAt, changes);
    }

    /// <summary>Takes the server's game if there are no local changes and it isn't behind. Otherwise asks the player if they differ.</summary>
    private static async Task<ResolveDataConflictResult> Choose(State here, GameSnapshot server)
    {
        if (CanTakeServerGame(server) && !LevelJournal.Current.IsInLevel) return ResolveDataConflictResult.SelectServer;
        if (here.DataConflictResolver is not { } resolver) return ResolveDataConflictResult.Error;
        here.HasConflict = true;
        if (!resolver.IsReadyToResolve) await GameLoop.Current.Waits.Until(() => resolver.IsReadyToResolve);
        var choice = CanTakeServerGame(server) ? ResolveDataConflictResult.SelectServer : await resolver.Execute(ClientGame, server);
        (here.HasConflict, here.IsConflictPostponed) = (false, choice == ResolveDataConflictResult.None);
        return choice;
    }

    private static bool CanTakeServerGame(GameSnapshot server) =>
        ClientGame is var client && (client.HasSameProgress(server) || IsLeftByOtherPlayer || (Unsent.Length == 0 && (HeliosHelper.IsOwnerAway || !server.IsBehind(client))));

    /// <summary>Reads the server's game. Null if any part is damaged or missing.</summary>
    private static GameSnapshot? Read(LoadDataIfNotEqualResult answer)
    {
        if (answer is not { result: Success, lastUpdatedAt: { } stamp, serverData: { } texts })
        {
            Debugger.Error($"The server doesn't tell the player's game: {answer.reason}");
            return null;
        }
        try
        {
            CheckRoundTrip(Make(), DataConverters);
            return Make();
        }
        catch (Exception error) // damaged data can cause any kind of exception
        {
            Debugger.Error($"The game that the server has is damaged: {error.Message}");
            return null;
        }

        GameSnapshot Make() => new(texts.Select(text => Read(text.Key, text.Value)).OfType<DataObjectBase>()) { Stamp = stamp };
    }

    // Ignores parts that a newer version has added.
    private static DataObjectBase? Read(string key, string json)
    {
        var name = key.Split('@');
        var index = name.Length > 1 ? int.Parse(name[1], NumberStyles.None, CultureInfo.InvariantCulture) : -1;
        return DataConverters.FirstOrDefault(converter => converter.Key == name[0])?.LoadFromJsonStr(json, index);
    }

    /// <summary>Checks that a downloaded game can be loaded and saved again before it replaces the player's.</summary>
    private static void CheckRoundTrip(GameSnapshot game, IReadOnlyCollection<DataConverterBase> converters) => InFreshState(() =>
    {
        ApplyParts(game, converters);
        return Collect(converters);
    });

    /// <summary>Runs <paramref name="work"/> on a new, temporary player state and restores the current one afterwards.</summary>
    private static T InFreshState<T>(Func<T> work)
    {
        var preferences = Preferences.Current;
        using var loop = new GameLoop();
        Preferences.Current = new();
        try
        {
            return work();
        }
        finally
        {
            Preferences.Current = preferences;
        }
    }

    /// <summary>Replaces the player's game within one frame, so that it is stored completely or not at all.</summary>
    private static void ReplaceLocalGame(State here, GameSnapshot game)
    {
        ApplyParts(game, DataConverters);
        MarkInSync(here, game.Stamp, here.Changes);
        Guarded.Raise(here.OnSuccessDataSync);
    }

    private static void ApplyParts(GameSnapshot game, IReadOnlyCollection<DataConverterBase> converters)
    {
        foreach (var converter in converters) converter.ClearDataBeforeSaveToClient();
        foreach (var part in game.Parts) converters.First(converter => converter.Key == part.ConverterKey).SaveToClient(part);
    }
}
