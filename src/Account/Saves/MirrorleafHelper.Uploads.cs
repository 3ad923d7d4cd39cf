using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    private const string UnsentKey = "MIRRORLEAF_UNSENT";
    private const string UploadIdKey = "MIRRORLEAF_UPLOAD_ID"; // of the last one that was tried

    /// <summary>The parts that have changed since the server last got them, also in earlier runs.</summary>
    private static string[] Unsent
    {
        get => Preferences.Current.GetString(UnsentKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.Current.SetString(UnsentKey, string.Join(',', value));
    }

    /// <summary>This part of the player's game has changed. The server gets it as soon as it can be reached.</summary>
    /// <param name="dataConverterKey">Its kind.</param>
    /// <param name="index">-1 where there is only one.</param>
    public static void UploadClientData(string dataConverterKey, int index = -1)
    {
        Here.Changes++;
        Unsent = [.. Unsent.Union([DataObjectBase.KeyOf(dataConverterKey, index)])];
        Remember.Set(HeliosHelper.IsOwnerAway ? IsPlayedOnKey : IsOwedKey, true);
        Upload().Forget();
    }

    /// <summary>All parts, whether or not they have changed.</summary>
    public static void UploadAllClientDatas()
    {
        Here.Changes++;
        MarkAllUnsent();
        Upload().Forget();
    }

    private static void MarkAllUnsent()
    {
        Unsent = [.. ClientGame.Parts.Select(part => part.Key)];
        Remember.Set(IsOwedKey, true);
    }

    private static async Task Upload()
    {
        var here = Here;
        if (here.IsUploadPlanned) return;
        here.IsUploadPlanned = true;
        await GameLoop.Current.Waits.NextFrame(); // when all that belongs together has changed
        var isSent = await here.InTurn(() =>
        {
            here.IsUploadPlanned = false;
            return SendAll(here);
        });
        // No server has answered at the start, as where a drive comes later than the game. With a login all of it is sent.
        if (!isSent && !here.IsPutOff && IsAllowedDataSync && HeliosHelper.CurrentState == LoginState.Disconnected) await HeliosHelper.RetryInitAsync();
    }

    /// <summary>False if something is left to send.</summary>
    private static async Task<bool> SendAll(State here)
    {
        for (var refusals = 0; Unsent.Length > 0;)
        {
            if (here.IsPutOff || refusals > 2 || !IsAllowedDataSync || !IsReadyToSync) return false;
            if (!here.IsInStep)
            {
                var (result, choice) = await Meet(here);
                if (result == SyncResult.Success) continue;
                if (choice != ResolveDataConflictResult.SelectClient || Preferences.Current.IsRefused) return false;
                refusals++; // another device has played on while he was choosing, and he hasn't seen what he would lose
            }
            else if (!await Send(here))
            {
                refusals++; // another device has played since: once they have met, this one may go on
            }
        }
        return true;
    }

    /// <summary>All parts go together: at no time the server has one without the other.</summary>
    private static async Task<bool> Send(State here)
    {
        var (changes, unsent) = (here.Changes, Unsent);
        var parts = ClientGame.Parts.Where(part => unsent.Contains(part.Key)).ToDictionary(part => part.Key, part => part.ToJsonStr());
        here.IsInStep = false; // as long as there is no answer
        if (NextUpload() is not { } uploadId || await Backend.UpdateData(HeliosHelper.SessionKey, new(DeviceId, parts, uploadId)) is not { } answer)
            return false;
        if (answer is { result: Success, lastUpdatedAt: { } stamp }) return Agree(here, stamp, changes);
        var reason = Backend.ReasonStrToUploadFailReason(answer.reason);
        Debugger.Info($"The server doesn't take the game: {reason}");
        Guarded.Raise(here.OnFailUploadData, reason);
        return false;
    }

    /// <summary>A number that no other upload has. Null when the disk refuses: after a power cut this device must not know less than the server.</summary>
    private static string? NextUpload()
    {
        var uploadId = Guid.NewGuid().ToString("N");
        Remember.Set(UploadIdKey, uploadId);
        Preferences.Current.Flush();
        return Preferences.Current.IsRefused ? null : uploadId;
    }

    /// <summary>The server has what was here after so many changes.</summary>
    private static bool Agree(State here, string stamp, int changes)
    {
        Preferences.Current.SetString(LastUpdatedAtKey, stamp);
        if (here.Changes == changes)
        {
            Unsent = [];
            Remember.Set(IsOwedKey, false);
            Remember.Set(IsPlayedOnKey, false);
        }
        Preferences.Current.Save();
        return here.IsInStep = true;
    }
}
