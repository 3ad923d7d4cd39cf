using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>The place from which the player has the game.</summary>
public interface IAppUpdateManager
{
    /// <summary>The newest version there; null if it names none.</summary>
    Task<VelVersion?> GetAppUpdateInfo();

    /// <param name="isImmediate">The player can't go on without it.</param>
    Task StartUpdate(bool isImmediate);
}
