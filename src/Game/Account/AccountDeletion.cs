using VelModule.Core;
using VelModule.TWConsent;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>Lets the player leave for good: his account goes, and then all that this device knows of him.</summary>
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

        var isOwnerAway = HeliosHelper.IsOwnerAway; // afterwards nothing here knows of him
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

    /// <summary>An account that can't be deleted now keeps its game. So does that of who has signed out here: he may play on elsewhere.</summary>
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
