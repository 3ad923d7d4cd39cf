using VelModule.Core;
using VelModule.TWConsent;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>Deletes the player's account, and then all data about the player on this device.</summary>
internal static class AccountDeletion
{
    public static async Task Ask()
    {
        if (HeliosHelper.HasAccount && !await CloudSave.CanAskServers())
        {
            await Notices.NoConnection.Show();
            return;
        }
        if (!await AccountDeletionHelper.Show()) return;

        var isOwnerAway = HeliosHelper.IsOwnerAway; // read before the deletion, because that also clears the game's owner
        var result = await Delete();
        if (result.IsOk)
        {
            await (isOwnerAway ? Notices.GameDeleted.Show() : AccountDeletionHelper.ShowCompleteAndQuitPopup());
            World.Current.App.Quit();
        }
        else
        {
            await AccountDeletionHelper.ShowFailPopup(result);
        }
    }

    /// <summary>Deletes nothing if the account can't be deleted now. If the player has signed out here, deletes only the game on this device.</summary>
    private static async Task<ErrorReason> Delete()
    {
        using var wait = new ScreenLock("Loading...");
        if (!HeliosHelper.IsOwnerAway)
        {
            var result = HeliosHelper.HasAccount ? await HeliosHelper.DeleteUser() : ErrorReason.Ok;
            if (!result.IsOk) return result;
            foreach (var ranking in RankingEvent.All) await Rankings.Of(ranking).Leave();
        }
        PlayerInfo.Delete();
        return ErrorReason.Ok;
    }
}
