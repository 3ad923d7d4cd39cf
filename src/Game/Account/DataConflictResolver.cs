using VelModule.Thornback;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Asks on the map with which of two games the player wants to go on.</summary>
[SendInterface(typeof(IDataConflictResolver), order: 0)]
internal sealed class DataConflictResolver : IDataConflictResolver
{
    /// <summary>Nothing else asks for his attention, but perhaps the sign-in that has led here.</summary>
    public bool IsReadyToResolve =>
        Ways.IsOnMap && !PageManager.IsChanging && !PopupManager.IsChanging && PopupManager.CurrentPopup is null or SaveYourProgressPopup;

    public async Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server)
    {
        var choice = await SyncDataSelectPopup.Kind.Show(new(client, server));
        return choice is null
            ? ResolveDataConflictResult.None
            : choice == server ? ResolveDataConflictResult.SelectServer : ResolveDataConflictResult.SelectClient;
    }

    public Task<bool?> WantsNewGame() => Notices.NewPlayer.Show();
}
