using System.Text.Json;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// A player who signs out leaves the game on this device, where others can play on with it or sign in themselves. Progress that the server doesn't
/// have yet isn't lost: it is uploaded before somebody else switches to another account, or stashed on this device until its owner returns.
/// </summary>
public static partial class MirrorleafHelper
{
    private const char BeforeOrigin = '~'; // separates the two stamps of a diverged game
    private const string IsOwedKey = "MIRRORLEAF_IS_OWED"; // the server lacks progress that the owner has made here
    private const string IsPlayedOnKey = "MIRRORLEAF_IS_PLAYED_ON"; // others have made progress here since the owner signed out

    /// <summary>
    /// The game on this device is the work of a player who has signed out, and somebody else is signing in. With anonymous syncs this is unknown,
    /// because they also upload what others have played.
    /// </summary>
    private static bool IsLeftByOtherPlayer =>
        !MirrorleafConfig.Config.UseAnonymousSync && !PreferencesHelper.GetBool(IsPlayedOnKey) && HeliosHelper.IsOtherPlayerSigningIn;

    /// <summary>Marks this game as different from the server's. The next sign-in compares the two.</summary>
    private static void MarkDiverged()
    {
        Here.IsInSync = Here.IsConflictPostponed = false;
        PreferenceSaver.Set(LastUpdatedAtKey, $"{MakeUnknownStamp()}{BeforeOrigin}{Origin}");
    }

    /// <summary>
    /// Saves the game for its owner before somebody else switches to another account. If that player takes the game along, it is only saved if it
    /// has progress from before the owner signed out.
    /// </summary>
    /// <param name="isAbandoned">The game is left behind, and not taken along.</param>
    /// <returns>False if the server can't be reached, and the game exists only on this device.</returns>
    private static async Task<bool> KeepForOwner(State here, bool isAbandoned)
    {
        if (Unsent.Length == 0 || !(isAbandoned || PreferencesHelper.GetBool(IsOwedKey))) return true;
        if (!await ClaimUploads() || await Load(HeliosHelper.SessionKey, Origin) is not { } server) return false;
        if (server is not { result: Success, isEqual: false }) return await ReplaceServerGame(here) && Unsent.Length == 0;
        StashForOwner(); // the owner has played on elsewhere, and can't choose between the games now
        return true;
    }

    private static void StashForOwner() => PreferenceSaver.Set(
        PlayerInfo.WaitingGameKey + HeliosHelper.UserId, JsonSerializer.Serialize(ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr())));

    /// <summary>Moves a stashed game to the account on this device, because its owner's sign-in leads here from now on.</summary>
    private static void MoveStash(string userId)
    {
        if (Preferences.Current.GetString(PlayerInfo.WaitingGameKey + userId) is not { Length: > 0 } game) return;
        Preferences.Current.DeleteKey(PlayerInfo.WaitingGameKey + userId);
        PreferenceSaver.Set(PlayerInfo.WaitingGameKey + HeliosHelper.UserId, game);
    }

    /// <summary>Restores the game that was stashed for a player who has returned. The next sync compares it with the server's.</summary>
    /// <returns>False if no game is stashed, or while the current game is in a level or not uploaded yet.</returns>
    private static bool RestoreStash(State here)
    {
        var key = PlayerInfo.WaitingGameKey + HeliosHelper.UserId;
        if (Unsent.Length > 0 || LevelJournal.Current.IsInLevel || Preferences.Current.GetString(key) is not { Length: > 0 } text) return false;
        Preferences.Current.DeleteKey(key);
        var parts = JsonSerializer.Deserialize<Dictionary<string, string>>(text)!;
        ApplyParts(new(parts.Select(part => Read(part.Key, part.Value)).OfType<DataObjectBase>()), DataConverters);
        MarkAllUnsent();
        PreferenceSaver.Set(LastUpdatedAtKey, MakeUnknownStamp()); // neither game is based on the other
        Guarded.Raise(here.OnSuccessDataSync);
        return true;
    }
}
