using System.Net.NetworkInformation;
using VelModule.StoreUpdateGoogleStore;
using VelModule.StoreUpdateVelServer;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.StoreUpdateBase;

/// <summary>
/// Asks the makers' server, as soon as the game has started and there is a network, which version players should have,
/// and where they get it.
/// </summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class StoreUpdateContext : IModuleContext
{
    private const float Patience = 1; // seconds between two looks for a network

    /// <summary>The device has one. Whether anybody answers there is another question.</summary>
    public Func<bool> HasNetwork { get; init; } = NetworkInterface.GetIsNetworkAvailable;

    public void Initialize()
    {
        var server = new VelServerVersionSuggestionsGetter();
        AppUpdateHelper.AppUpdateManager ??= new UpdatePage(server);
        StoreUpdateChecker.StoreVersionGetter ??= GooglePlayStoreVersionGetter.Get;
        StoreUpdateChecker.VersionSuggestionsGetter ??= server.Get;
        StoreUpdateChecker.SystemUpdatePopupHandler ??= new GoogleSystemUpdatePopupHandler();
        Check().Forget();
    }

    private async Task Check()
    {
        while (!HasNetwork()) await GameLoop.Current.Waits.RealSeconds(Patience);
        await StoreUpdateChecker.InitializeAsync(LocalVersionGetter.Get());
    }
}
