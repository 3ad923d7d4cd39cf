using System.Globalization;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    private const int ReadyTries = 15; // a second each

    /// <summary>Follows a login, at the start of the game or because the player has signed in.</summary>
    public static async Task<SyncResult> SyncWithLoginResult(LoginResult login)
    {
        var here = Here;
        var (result, choice) = login switch
        {
            _ when !IsAllowedDataSync => (SyncResult.NotAllowed, ResolveDataConflictResult.None),
            LoginResult.Success => await Sync(),
            LoginResult.SuccessWithResolveDuplicateLogin => (SyncResult.Success, ResolveDataConflictResult.None), // the game has followed the player's choice
            _ => (SyncResult.Fail, ResolveDataConflictResult.None),
        };
        if (result == SyncResult.Success && FetchAside(here)) (result, choice) = await Sync();
        if (result != SyncResult.NotAllowed) Preferences.Current.Save();
        if (login == LoginResult.SuccessWithResolveDuplicateLogin) Upload().Forget();
        Guarded.Raise(here.OnCompleteDataSync, result, choice);
        return result;
    }

    /// <summary>Brings the device and the server together. Whatever fails leaves both as they were.</summary>
    /// <returns>With what the player has chosen, if he had to.</returns>
    public static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> Sync()
    {
        var here = Here;
        if (!await WaitUntilReadyToSync()) return (SyncResult.Fail, default);
        var outcome = await here.InTurn(() => Meet(here));
        Upload().Forget();
        return outcome;
    }

    /// <summary>A part of the game may still be read or written.</summary>
    private static async Task<bool> WaitUntilReadyToSync()
    {
        for (var tries = 0; !IsReadyToSync; tries++)
        {
            if (!HeliosHelper.IsReady || tries == ReadyTries) return false;
            await GameLoop.Current.Waits.Seconds(1);
        }
        return true;
    }

    /// <summary>A level was won in the game of an account, as far as the server can tell.</summary>
    /// <param name="sessionKey">The session of the account.</param>
    public static async Task<bool> HasGame(string sessionKey) =>
        await Load(sessionKey, MakeStrangeStamp()) is not { } server || (server.result != Backend.FirstSync && Read(server) is not { Level: < 1 });

    /// <summary>The player comes back to this device, and may have played elsewhere.</summary>
    private static async Task CatchUp()
    {
        if (!IsAllowedDataSync || Here.IsPutOff) return;
        if (HeliosHelper.CurrentState == LoginState.Disconnected) await HeliosHelper.RetryInitAsync(); // each login leads here
        else await Sync();
    }

    private static async Task<(SyncResult Result, ResolveDataConflictResult Choice)> Meet(State here)
    {
        var choice = ResolveDataConflictResult.None;
        here.IsInStep = here.IsPutOff = false;
        // First of all no other device may write any more: what the server tells then stays true until the player has chosen.
        if (!await Claim() || await Load(HeliosHelper.SessionKey, LastUpdatedAt) is not { } server) return (SyncResult.Fail, choice);
        if (server.result == Backend.FirstSync)
        {
            await Replace(here);
        }
        else if (server is { result: Success, isEqual: true, lastUpdatedAt: { } stamp })
        {
            Preferences.Current.SetString(LastUpdatedAtKey, stamp); // the answer to the last upload may have been lost
            here.IsInStep = true;
        }
        else if (Read(server) is { } game)
        {
            // What looks the same to the player may still have counted something for his events.
            var hasGoneOn = game.Stamp == Origin && ClientGame.HasTheSameAs(game);
            choice = hasGoneOn ? ResolveDataConflictResult.SelectClient : await Choose(here, game);
            if (choice == ResolveDataConflictResult.SelectClient) await Replace(here);
            else if (choice == ResolveDataConflictResult.SelectServer) Take(here, game);
        }
        return (here.IsInStep ? SyncResult.Success : SyncResult.Fail, choice);
    }

    private static async Task<bool> Claim() => await Backend.UpdateDeviceId(HeliosHelper.SessionKey, new(DeviceId)) is { result: Success };

    /// <param name="sessionKey">The session of the account.</param>
    /// <param name="stamp">What has this one isn't told.</param>
    private static Task<LoadDataIfNotEqualResult?> Load(string sessionKey, string stamp) =>
        Backend.LoadDataIfNotEqual(sessionKey, new(
            DeviceId, stamp, DataConverters.Sum(converter => converter.GetAllClientDataIndices().Count()), Preferences.Current.GetString(UploadIdKey)));

    /// <summary>Gives the server the whole game of this device.</summary>
    private static async Task<bool> Replace(State here)
    {
        var changes = here.Changes;
        var game = ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr());
        if (NextUpload() is not { } uploadId) return false;
        var answer = await Backend.ReplaceDataIfNotEqual(HeliosHelper.SessionKey, new(DeviceId, LastUpdatedAt, game, uploadId));
        return answer is { result: Success or Backend.NoNeed } && Agree(here, answer.lastUpdatedAt ?? LastUpdatedAt, changes);
    }

    /// <summary>
    /// Who has done nothing here since the last time goes on where he was elsewhere, unless that is less: then a server knows an older game. Anybody else
    /// is asked, if there is a difference.
    /// </summary>
    private static async Task<ResolveDataConflictResult> Choose(State here, KeptGame server)
    {
        if (HasNoQuestion(server) && !LevelJournal.Current.IsInLevel) return ResolveDataConflictResult.SelectServer;
        if (here.DataConflictResolver is not { } resolver) return ResolveDataConflictResult.Error;
        here.HasQuestion = true;
        if (!resolver.IsReadyToResolve) await GameLoop.Current.Waits.Until(() => resolver.IsReadyToResolve);
        var choice = HasNoQuestion(server) ? ResolveDataConflictResult.SelectServer : await resolver.Execute(ClientGame, server);
        (here.HasQuestion, here.IsPutOff) = (false, choice == ResolveDataConflictResult.None);
        return choice;
    }

    private static bool HasNoQuestion(KeptGame server) =>
        ClientGame is var client && (client.HasTheSameAs(server) || (Unsent.Length == 0 && (HeliosHelper.IsOwnerAway || !server.IsBehind(client))));

    /// <summary>Null if any part of it is damaged or missing: then none is taken.</summary>
    private static KeptGame? Read(LoadDataIfNotEqualResult answer)
    {
        if (answer is not { result: Success, lastUpdatedAt: { } stamp, serverData: { } texts })
        {
            Debugger.Error($"The server doesn't tell the player's game: {answer.reason}");
            return null;
        }
        try
        {
            Rehearse(Make(), DataConverters);
            return Make();
        }
        catch (Exception error) // whatever a text can cause has happened by now
        {
            Debugger.Error($"The game that the server has is damaged: {error.Message}");
            return null;
        }

        KeptGame Make() => new(texts.Select(text => Read(text.Key, text.Value)).OfType<DataObjectBase>()) { Stamp = stamp };
    }

    // What a newer version has added is left out.
    private static DataObjectBase? Read(string key, string json)
    {
        var name = key.Split('@');
        var index = name.Length > 1 ? int.Parse(name[1], NumberStyles.None, CultureInfo.InvariantCulture) : -1;
        return DataConverters.FirstOrDefault(converter => converter.Key == name[0])?.LoadFromJsonStr(json, index);
    }

    /// <summary>Whoever has it can play on, and give it back.</summary>
    private static void Rehearse(KeptGame game, IReadOnlyCollection<DataConverterBase> converters) => AsStranger(() =>
    {
        Put(game, converters);
        return Collect(converters);
    });

    /// <summary>In a game that has just been installed, and of which nothing stays.</summary>
    private static T AsStranger<T>(Func<T> work)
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

    /// <summary>Puts it in the place of the player's game, within this frame: it is stored as a whole or not at all.</summary>
    private static void Take(State here, KeptGame game)
    {
        Put(game, DataConverters);
        Agree(here, game.Stamp, here.Changes);
        Guarded.Raise(here.OnSuccessDataSync);
    }

    private static void Put(KeptGame game, IReadOnlyCollection<DataConverterBase> converters)
    {
        foreach (var converter in converters) converter.ClearDataBeforeSaveToClient();
        foreach (var part in game.Parts) converters.First(converter => converter.Key == part.ConverterKey).SaveToClient(part);
    }
}
