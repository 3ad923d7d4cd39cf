using System.Text.Json;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// When a player signs out, their game stays on this device. Others can continue it there, or sign in themselves. Progress that the server doesn't
/// have yet isn't lost: before the device switches to another account, it is uploaded, or stashed on this device until its owner returns.
/// </summary>
public static partial class MirrorleafHelper
{
    private const char BeforeOrigin = '~'; // separates the two version stamps that MarkDiverged stores in LastUpdatedAt
    private const string IsOwedKey = "MIRRORLEAF_IS_OWED"; // the owner has made progress on this device that isn't uploaded yet
    private const string IsPlayedOnKey = "MIRRORLEAF_IS_PLAYED_ON"; // others have made progress on this device since the owner signed out

    /// <summary>
    /// Nobody has continued the game on this device since its owner signed out, and another player is signing in. Always false with anonymous
    /// syncs: they also upload the progress of others, and <see cref="IsPlayedOnKey"/> is cleared after each upload.
    /// </summary>
    private static bool IsLeftByOtherPlayer =>
        !MirrorleafConfig.Config.UseAnonymousSync && !PreferencesHelper.GetBool(IsPlayedOnKey) && HeliosHelper.IsOtherPlayerSigningIn;

    /// <summary>Marks the game on this device as different from the server's. The next sync compares the two.</summary>
    private static void MarkDiverged()
    {
        Current.IsInSync = Current.IsConflictPostponed = false;
        PreferenceSaver.Set(LastUpdatedAtKey, $"{MakeUnknownStamp()}{BeforeOrigin}{Origin}");
    }

    /// <summary>
    /// Saves the game on this device for its owner, who has signed out, before the device switches to another player's account. If that player
    /// continues with a copy of the game, this is only necessary while some progress of the owner isn't uploaded yet.
    /// </summary>
    /// <param name="isAbandoned">The other player doesn't continue with a copy of this game.</param>
    /// <returns>False if the game couldn't be saved, for example because the server can't be reached.</returns>
    private static async Task<bool> KeepForOwner(State state, bool isAbandoned)
    {
        if (Unsent.Length == 0 || !(isAbandoned || PreferencesHelper.GetBool(IsOwedKey))) return true;
        if (!await ClaimUploads() || await Load(HeliosHelper.SessionKey, Origin) is not { } server) return false;
        if (server is not { result: Success, isEqual: false }) return await ReplaceServerGame(state) && Unsent.Length == 0;
        StashForOwner(); // keeps both games, because the owner has also played on another device and isn't here to choose
        return true;
    }

    private static void StashForOwner() => PreferenceSaver.Set(
        PlayerInfo.WaitingGameKey + HeliosHelper.UserId, JsonSerializer.Serialize(ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr())));

    /// <summary>Assigns the stashed game of another account to this device's account, because the owner's sign-in is now linked to this account.</summary>
    private static void MoveStash(string userId)
    {
        if (Preferences.Current.GetString(PlayerInfo.WaitingGameKey + userId) is not { Length: > 0 } game) return;
        Preferences.Current.DeleteKey(PlayerInfo.WaitingGameKey + userId);
        PreferenceSaver.Set(PlayerInfo.WaitingGameKey + HeliosHelper.UserId, game);
    }

    /// <summary>Restores the game that was stashed for the current account. The next sync compares it with the server's.</summary>
    /// <returns>False if no game is stashed, if a level is being played, or if the current game isn't fully uploaded yet.</returns>
    private static bool RestoreStash(State state)
    {
        var key = PlayerInfo.WaitingGameKey + HeliosHelper.UserId;
        if (Unsent.Length > 0 || LevelJournal.Current.IsInLevel || Preferences.Current.GetString(key) is not { Length: > 0 } text) return false;
        Preferences.Current.DeleteKey(key);
        var parts = JsonSerializer.Deserialize<Dictionary<string, string>>(text)!;
        ApplyParts(new(parts.Select(part => Read(part.Key, part.Value)).OfType<DataObjectBase>()), DataConverters);
        MarkAllUnsent();
        PreferenceSaver.Set(LastUpdatedAtKey, MakeUnknownStamp()); // makes the next sync compare the two games, because neither is based on the other
        Guarded.Raise(state.OnSuccessDataSync);
        return true;
    }
}
