using VovUzorudid.Helios;

namespace VovUzorudid.Mirrorleaf;

public static partial class MirrorleafHelper
{
    private const string UnsentKey = "MIRRORLEAF_UNSENT";
    private const string UploadIdKey = "MIRRORLEAF_UPLOAD_ID"; // ID of the last upload that was tried
    private const float RetryInterval = 30; // seconds

    /// <summary>Keys of the parts that have changed since the last upload. Stored, so that they are uploaded even after a restart.</summary>
    private static string[] Unsent
    {
        get => Preferences.Current.GetString(UnsentKey).Split(',', StringSplitOptions.RemoveEmptyEntries);
        set => Preferences.Current.SetString(UnsentKey, string.Join(',', value));
    }

    /// <summary>Uploads one part of the player's game as soon as the server can be reached.</summary>
    /// <param name="dataConverterKey"><see cref="DataConverterBase.Key"/> of this kind of data.</param>
    /// <param name="index">-1 if there is only one part of this kind.</param>
    public static void UploadClientData(string dataConverterKey, int index = -1)
    {
        Current.Changes++;
        Unsent = [.. Unsent.Union([DataObjectBase.KeyOf(dataConverterKey, index)])];
        PreferenceSaver.Set(HeliosHelper.IsOwnerAway ? IsPlayedOnKey : IsOwedKey, true);
        Upload().Forget();
    }

    public static void UploadAllClientDatas()
    {
        Current.Changes++;
        MarkAllUnsent();
        Upload().Forget();
    }

    private static void MarkAllUnsent()
    {
        Unsent = [.. ClientGame.Parts.Select(part => part.Key)];
        PreferenceSaver.Set(IsOwedKey, true);
    }

    private static async Task Upload()
    {
        var state = Current;
        if (state.IsUploadPlanned) return;
        state.IsUploadPlanned = true;
        await GameLoop.Current.Waits.NextFrame(); // waits for the next frame, to upload all changes of this frame together
        var isSent = await state.RunExclusively(() =>
        {
            state.IsUploadPlanned = false;
            return SendAll(state);
        });
        // If the login has failed, for example because a network drive was missing, log in again. Every login also uploads the changes.
        if (!isSent && !state.IsConflictPostponed && IsAllowedDataSync && HeliosHelper.CurrentState == LoginState.Disconnected)
            await HeliosHelper.RetryInitAsync();
    }

    /// <summary>Retries uploads regularly, so that offline progress is uploaded soon after the servers are back, even if the player does nothing.</summary>
    private static async Task RetryUploads()
    {
        while (true)
        {
            await GameLoop.Current.Waits.Seconds(RetryInterval);
            if (Unsent.Length > 0 && IsAllowedDataSync && !Preferences.Current.CannotSave) await Upload();
        }
    }

    /// <summary>Uploads all changed parts. Returns false if some of them couldn't be uploaded.</summary>
    private static async Task<bool> SendAll(State state)
    {
        for (var refusals = 0; Unsent.Length > 0;)
        {
            if (state.IsConflictPostponed || refusals > 2 || !IsAllowedDataSync || !IsReadyToSync) return false;
            if (!state.IsInSync)
            {
                var (result, choice) = await SyncNow(state);
                if (result == SyncResult.Success) continue;
                if (choice != ResolveDataConflictResult.SelectClient || Preferences.Current.CannotSave) return false;
                refusals++; // another device has played on while the player was choosing: ask again with its new progress
            }
            else if (!await Send(state))
            {
                refusals++; // another device may have uploaded a newer game: sync first
            }
        }
        return true;
    }

    /// <summary>Uploads all changed parts in one request, so that the server never has a mix of old and new parts.</summary>
    private static async Task<bool> Send(State state)
    {
        var (changes, unsent) = (state.Changes, Unsent);
        var parts = ClientGame.Parts.Where(part => unsent.Contains(part.Key)).ToDictionary(part => part.Key, part => part.ToJsonStr());
        state.IsInSync = false; // until the server answers, it may have the old or the new game
        if (NextUpload() is not { } uploadId || await Backend.UpdateData(HeliosHelper.SessionKey, new(DeviceId, parts, uploadId)) is not { } answer)
            return false;
        if (answer is { result: Success, lastUpdatedAt: { } stamp }) return MarkInSync(state, stamp, changes);
        var reason = Backend.ReasonStrToUploadFailReason(answer.reason);
        Debugger.Info($"The server rejects the saved game: {reason}");
        Guarded.Raise(state.OnFailUploadData, reason);
        return false;
    }

    /// <summary>Creates and stores an ID for the next upload. Null if it can't be stored, because it must not be forgotten in a power cut.</summary>
    private static string? NextUpload()
    {
        var uploadId = Guid.NewGuid().ToString("N");
        PreferenceSaver.Set(UploadIdKey, uploadId);
        Preferences.Current.Flush();
        return Preferences.Current.CannotSave ? null : uploadId;
    }

    /// <summary>Called when the server and this device have the same game. Always returns true.</summary>
    /// <param name="changes"><see cref="State.Changes"/> when the game was read. If it has changed since, no part counts as uploaded.</param>
    private static bool MarkInSync(State state, string stamp, int changes)
    {
        Preferences.Current.SetString(LastUpdatedAtKey, stamp);
        if (state.Changes == changes)
        {
            Unsent = [];
            PreferenceSaver.Set(IsOwedKey, false);
            PreferenceSaver.Set(IsPlayedOnKey, false);
        }
        Preferences.Current.Save();
        return state.IsInSync = true;
    }
}
