using System.Text.Json;
using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

/// <summary>
/// Whoever has signed out leaves his game here, and others may play on with it or sign in themselves. What the server lacks of it comes
/// to him all the same: it is sent before another one goes over to his account, or waits here.
/// </summary>
public static partial class MirrorleafHelper
{
    private const char BeforeOrigin = '~'; // in the stamp of who has signed out
    private const string IsOwedKey = "MIRRORLEAF_IS_OWED"; // the server lacks something that was won before he signed out
    private const string IsPlayedOnKey = "MIRRORLEAF_IS_PLAYED_ON"; // or since

    /// <summary>What is played from now on the server hasn't got. At the next sign-in both have to be compared.</summary>
    private static void Diverge()
    {
        Here.IsInStep = Here.IsPutOff = false;
        Remember.Set(LastUpdatedAtKey, $"{MakeStrangeStamp()}{BeforeOrigin}{Origin}");
    }

    /// <summary>
    /// Somebody else goes over to his own account. From a game that he doesn't leave, but takes along, its owner only gets what he had won
    /// before he signed out.
    /// </summary>
    /// <returns>False if the server can't be reached: then it is here only.</returns>
    private static async Task<bool> KeepForOwner(State here, bool isLeft)
    {
        if (Unsent.Length == 0 || !(isLeft || PreferencesHelper.GetBool(IsOwedKey))) return true;
        if (!await Claim() || await Load(HeliosHelper.SessionKey, Origin) is not { } server) return false;
        if (server is not { result: Success, isEqual: false }) return await Replace(here) && Unsent.Length == 0;
        SetAside(); // he has played on elsewhere, and isn't here to choose
        return true;
    }

    private static void SetAside() => Remember.Set(
        PlayerInfo.WaitingGameKey + HeliosHelper.UserId, JsonSerializer.Serialize(ClientGame.Parts.ToDictionary(part => part.Key, part => part.ToJsonStr())));

    /// <summary>What waits for the owner of an account waits for that of this device: his sign-in leads here from now on.</summary>
    private static void HandOn(string userId)
    {
        if (Preferences.Current.GetString(PlayerInfo.WaitingGameKey + userId) is not { Length: > 0 } game) return;
        Preferences.Current.DeleteKey(PlayerInfo.WaitingGameKey + userId);
        Remember.Set(PlayerInfo.WaitingGameKey + HeliosHelper.UserId, game);
    }

    /// <summary>He is back. Now he can choose between the game that has waited and the one with which he has gone on elsewhere.</summary>
    /// <returns>False if there is none, or if he is busy with another one, which must be saved first.</returns>
    private static bool FetchAside(State here)
    {
        var key = PlayerInfo.WaitingGameKey + HeliosHelper.UserId;
        if (Unsent.Length > 0 || LevelJournal.Current.IsInLevel || Preferences.Current.GetString(key) is not { Length: > 0 } text) return false;
        Preferences.Current.DeleteKey(key);
        var parts = JsonSerializer.Deserialize<Dictionary<string, string>>(text)!;
        Put(new(parts.Select(part => Read(part.Key, part.Value)).OfType<DataObjectBase>()), DataConverters);
        MarkAllUnsent();
        Remember.Set(LastUpdatedAtKey, MakeStrangeStamp()); // the server's game hasn't come from it, nor it from that
        Guarded.Raise(here.OnSuccessDataSync);
        return true;
    }
}
