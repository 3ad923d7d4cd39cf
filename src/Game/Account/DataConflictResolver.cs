using VelModule.Thornback;
using VovUzorudid.Mirrorleaf;

namespace Custom;

/// <summary>Asks the player on the map which of two saved games to continue.</summary>
[SendInterface(typeof(IDataConflictResolver), order: 0)]
internal sealed class DataConflictResolver : IDataConflictResolver
{
    /// <summary>No popup is open, except for the sign-in that led to the question.</summary>
    public bool IsReadyToResolve =>
        Navigation.IsOnMap && !PageManager.IsChanging && !PopupManager.IsChanging && PopupManager.CurrentPopup is null or SaveYourProgressPopup;

    public async Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        var choice = await SyncDataSelectPopup.Kind.Show(new(client, server));
        return choice is null
            ? ResolveDataConflictResult.None
            : choice == server ? ResolveDataConflictResult.SelectServer : ResolveDataConflictResult.SelectClient;
    }

    public Task<bool?> WantsNewGame() => Notices.NewPlayer.Show();
}
