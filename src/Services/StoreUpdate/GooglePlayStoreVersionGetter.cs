using VelModule.StoreUpdateBase;
using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>Returns the newest version in the store, or the installed one if the store doesn't answer.</summary>
public static class GooglePlayStoreVersionGetter
{
    public static async Task<VelVersion> Get()
    {
        if (!AppUpdateHelper.IsInitialized) await AppUpdateHelper.InitializeAsync();
        return AppUpdateHelper.AppUpdateInfo ?? LocalVersionGetter.Get();
    }
}
