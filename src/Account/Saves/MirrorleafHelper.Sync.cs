using System.Globalization;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    private const int ReadyTries = 15; // attempts, one per second, until all data can be synced

    /// <summary>Syncs the game after a login. Called at the start of the game, and when the player signs in.</summary>
    public static async Task<SyncResult> SyncWithLoginResult(LoginResult login)
    {
        var state = Current;
        var (result, choice) = login switch
        {
            _ when !IsAllowedDataSync => (SyncResult.NotAllowed, ResolveDataConflictResult.None),
            LoginResult.Success => await Sync(),
            LoginResult.SuccessWithResolveDuplicateLogin => (SyncResult.Success, ResolveDataConflictResult.None), // the login has already synced the game
            _ => (SyncResult.Fail, ResolveDataConflictResult.None),
        };
        if (result == SyncResult.Success && RestoreStash(state)) (result, choice) = await Sync();
        if (result != SyncResult.NotAllowed) Preferences.Current.Save();
        if (login == LoginResult.SuccessWithResolveDuplicateLogin) Upload().Forget();
        Guarded.Raise(state.OnCompleteDataSync, result, choice);
        return result;
    }

    /// <summary>Syncs the game on this device with the server's. If this fails, the game on this device stays unchanged.</summary>
    /// <returns>The result, and which of the two games was chosen if they differed.</returns>
    public static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> Sync()
    {
        var state = Current;
        if (!await WaitUntilReadyToSync()) return (SyncResult.Fail, default);
        var outcome = await state.RunExclusively(() => SyncNow(state));
        Upload().Forget();
        return outcome;
    }

    /// <summary>Waits until all data of the saved game can be read. Returns false if the servers can't be called, or if this takes too long.</summary>
    private static async Task<bool> WaitUntilReadyToSync()
    {
        for (var tries = 0; !IsReadyToSync; tries++)
        {
            if (!HeliosHelper.IsReady || tries == ReadyTries) return false;
            await GameLoop.Current.Waits.Seconds(1);
        }
        return true;
    }

    /// <summary>Whether an account has a game in which a level was won. Also true if the server doesn't answer or the game is damaged.</summary>
    public static async Task<bool> HasGame(string sessionKey) =>
        await Load(sessionKey, MakeUnknownStamp()) is not { } server || (server.result != Backend.FirstSync && Read(server) is not { Level: < 1 });

    /// <summary>Fetches progress from other devices. Called when the player returns to the game.</summary>
    private static async Task CatchUp()
    {
        if (!IsAllowedDataSync || Current.IsConflictPostponed) return;
        if (HeliosHelper.CurrentState == LoginState.Disconnected) await HeliosHelper.RetryInitAsync(); // logging in also syncs the game
        else await Sync();
    }

    private static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> SyncNow(State state)
    {
        var choice = ResolveDataConflictResult.None;
        state.IsInSync = state.IsConflictPostponed = false;
        // Claim the right to upload first: if another device claims it while the player is choosing, this device can't overwrite the new progress there.
        if (!await ClaimUploads() || await Load(HeliosHelper.SessionKey, LastUpdatedAt) is not { } server) return (SyncResult.Fail, choice);
        if (server.result == Backend.FirstSync)
        {
            await ReplaceServerGame(state);
        }
        else if (server is { result: Success, isEqual: true, lastUpdatedAt: { } stamp })
        {
            Preferences.Current.SetString(LastUpdatedAtKey, stamp); // the stamp differs if the response to the last upload was lost
            state.IsInSync = true;
        }
        else if (Read(server) is { } game)
        {
            // Don't ask the player if this device has the newer game, and only less visible data differs, such as event progress.
            var isNewer = game.Stamp == Origin && ClientGame.HasSameProgress(game);
            choice = isNewer ? ResolveDataConflictResult.SelectClient : await Choose(state, game);
            if (choice == ResolveDataConflictResult.SelectClient) await ReplaceServerGame(state);
            else if (choice == ResolveDataConflictResult.SelectServer) TakeServerGame(state, game);
        }
        return (state.IsInSync ? SyncResult.Success : SyncResult.Fail, choice);
    }

    private static async Task<bool> ClaimUploads() => await Backend.UpdateDeviceId(HeliosHelper.SessionKey, new(DeviceId)) is { result: Success };

    /// <summary>Loads an account's game from the server. Null if there is no response.</summary>
    /// <param name="stamp">If the server's game still has this version stamp, the response contains no data.</param>
    private static Task<LoadDataIfNotEqualResult?> Load(string sessionKey, string stamp) =>
        Backend.LoadDataIfNotEqual(sessionKey, new(
            DeviceId, stamp, DataConverters.Sum(converter => converter.GetAllClientDataIndices().Count()), Preferences.Current.GetString(UploadIdKey)));

    /// <summary>Replaces the server's game with the one on this device. Returns false if the server doesn't confirm this.</summary>
    private static async Task<bool> ReplaceServerGame(State state)
    {
        var changes = state.Changes;
        var game = ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr());
        if (NextUpload() is not { } uploadId) return false;
        var answer = await Backend.ReplaceDataIfNotEqual(HeliosHelper.SessionKey, new(DeviceId, LastUpdatedAt, game, uploadId));
        return answer is { result: Success or Backend.NoNeed } && MarkInSync(state, answer.lastUpdatedAt ?? LastUpdatedAt, changes);
    }

    /// <summary>Chooses the server's game if <see cref="CanTakeServerGame"/> allows it. Otherwise asks the player, as soon as this is possible.</summary>
    private static async Task<ResolveDataConflictResult> Choose(State state, GameSnapshot server)
    {
        if (CanTakeServerGame(server) && !LevelJournal.Current.IsInLevel) return ResolveDataConflictResult.SelectServer;
        if (state.DataConflictResolver is not { } resolver) return ResolveDataConflictResult.Error;
        state.HasConflict = true;
        var isSignedIn = HeliosHelper.IsSocialLoggedIn;
        if (!resolver.IsReadyToResolve)
            await GameLoop.Current.Waits.Until(() => resolver.IsReadyToResolve || HeliosHelper.IsSocialLoggedIn != isSignedIn);
        var choice = HeliosHelper.IsSocialLoggedIn != isSignedIn ? ResolveDataConflictResult.Error // the player has signed out, so nobody may choose now
            : CanTakeServerGame(server) ? ResolveDataConflictResult.SelectServer
            : await resolver.Execute(ClientGame, server);
        (state.HasConflict, state.IsConflictPostponed) = (false, choice == ResolveDataConflictResult.None);
        return choice;
    }

    /// <summary>Whether the server's game can replace the one on this device without asking the player.</summary>
    private static bool CanTakeServerGame(GameSnapshot server) =>
        IsLeftByOtherPlayer || (Unsent.Length == 0 && (HeliosHelper.IsOwnerAway || !server.IsBehind(ClientGame)));

    /// <summary>Reads the server's game. Null if any part is damaged, or if the <see cref="UGD"/> is missing.</summary>
    private static GameSnapshot? Read(LoadDataIfNotEqualResult answer)
    {
        if (answer is not { result: Success, lastUpdatedAt: { } stamp, serverData: { } texts })
        {
            Debugger.Error($"Cannot load the saved game from the server: {answer.reason}");
            return null;
        }
        try
        {
            CheckRoundTrip(Make(), DataConverters);
            return Make();
        }
        catch (Exception error) // damaged data can cause any kind of exception
        {
            Debugger.Error($"The saved game on the server is damaged: {error.Message}");
            return null;
        }

        GameSnapshot Make() => new(texts.Select(text => Read(text.Key, text.Value)).OfType<DataObjectBase>()) { Stamp = stamp };
    }

    /// <summary>Reads a part of a saved game. Null for parts that only newer versions know.</summary>
    private static DataObjectBase? Read(string key, string json)
    {
        var name = key.Split('@');
        var index = name.Length > 1 ? int.Parse(name[1], NumberStyles.None, CultureInfo.InvariantCulture) : -1;
        return DataConverters.FirstOrDefault(converter => converter.Key == name[0])?.LoadFromJsonStr(json, index);
    }

    /// <summary>Checks that a downloaded game can be loaded and saved again, before it replaces the player's. Throws an exception if it can't.</summary>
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

    /// <summary>
    /// Replaces the game on this device with the server's. The server may lack the records of some levels, for example because an early version has
    /// uploaded the game. These levels keep their records on this device, which are then uploaded.
    /// </summary>
    private static void TakeServerGame(State state, GameSnapshot game)
    {
        var missing = ClientGame.Parts.OfType<ULDL>().Where(levels => levels.Stars > 0 && levels.Index * ULDL.LevelCount < game.Level)
            .ExceptBy(game.Parts.Select(part => part.Key), levels => levels.Key).ToArray();
        ReplaceLocalGame(state, new([.. game.Parts, .. missing]) { Stamp = game.Stamp });
        foreach (var levels in missing) UploadClientData(ULDL.Kind, levels.Index);
    }

    /// <summary>Replaces the game on this device within one frame, so that the new game is stored completely or not at all.</summary>
    private static void ReplaceLocalGame(State state, GameSnapshot game)
    {
        ApplyParts(game, DataConverters);
        MarkInSync(state, game.Stamp, state.Changes);
        Guarded.Raise(state.OnSuccessDataSync);
    }

    private static void ApplyParts(GameSnapshot game, IReadOnlyCollection<DataConverterBase> converters)
    {
        foreach (var converter in converters) converter.ClearDataBeforeSaveToClient();
        foreach (var part in game.Parts) converters.First(converter => converter.Key == part.ConverterKey).SaveToClient(part);
    }
}
