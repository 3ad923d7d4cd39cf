using Tarnwick;
using VelModule.StoreUpdateGoogleStore;
using VelModule.StoreUpdateVelServer;
using VelModule.Thornback;
using VovUzorudid.Core;

namespace VelModule.StoreUpdateBase;

/// <summary>Asks the makers' server, once when the game starts, which version players should have, and where they get it.</summary>
[SendInterface(typeof(IModuleContext), order: 0)]
public sealed class StoreUpdateContext : IModuleContext
{
    public void Initialize()
    {
        var server = new VelServerVersionSuggestionsGetter();
        AppUpdateHelper.AppUpdateManager ??= new UpdatePage(server);
        StoreUpdateChecker.StoreVersionGetter ??= GooglePlayStoreVersionGetter.Get;
        StoreUpdateChecker.VersionSuggestionsGetter ??= server.Get;
        StoreUpdateChecker.SystemUpdatePopupHandler ??= new GoogleSystemUpdatePopupHandler();
        StoreUpdateChecker.InitializeAsync(LocalVersionGetter.Get()).Forget();
    }
}
