using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>The store from which the game was installed.</summary>
public interface IAppUpdateManager
{
    /// <summary>Returns the newest version in the store, or null if unknown.</summary>
    Task<VelVersion?> GetAppUpdateInfo();

    /// <param name="isImmediate">The player can't continue without the update.</param>
    Task StartUpdate(bool isImmediate);
}
