using VelModule.StoreUpdateBase;
using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>Tells the newest version that the player could get: the one that he has, as long as nobody names another.</summary>
public static class GooglePlayStoreVersionGetter
{
    public static async Task<VelVersion> Get()
    {
        if (!AppUpdateHelper.IsInitialized) await AppUpdateHelper.InitializeAsync();
        return AppUpdateHelper.AppUpdateInfo ?? LocalVersionGetter.Get();
    }
}
