using System.Net.NetworkInformation;
using VelModule.StoreUpdateGoogleStore;
using VelModule.StoreUpdateVelServer;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.StoreUpdateBase;

/// <summary>Checks for suggested versions after the start, as soon as there is a network.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class StoreUpdateContext : IModuleContext
{
    private const float NetworkCheckInterval = 1; // seconds

    /// <summary>Whether the device is connected to a network. The server may still be unreachable.</summary>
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
        while (!HasNetwork()) await GameLoop.Current.Waits.RealSeconds(NetworkCheckInterval);
        await StoreUpdateChecker.InitializeAsync(LocalVersionGetter.Get());
    }
}
