using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>Asks the store for the newest version of the game, and starts the update.</summary>
public static class AppUpdateHelper
{
    public static IAppUpdateManager? AppUpdateManager { get => Current.Manager; set => Current.Manager = value; }

    /// <summary>Newest version in the store. Null until it is known.</summary>
    public static VelVersion? AppUpdateInfo => Current.Info;

    public static bool IsInitialized => AppUpdateInfo is not null;

    private static State Current => GameLoop.Current.GetSingleton<State>();

    public static async Task InitializeAsync()
    {
        var state = Current;
        if (state.Manager is { } manager) await Guarded.Call(manager, async manager => state.Info = await manager.GetAppUpdateInfo());
    }

    /// <param name="isImmediate">The player can't continue without the update.</param>
    public static async Task StartUpdate(bool isImmediate)
    {
        if (AppUpdateManager is { } manager) await Guarded.Call(manager, manager => manager.StartUpdate(isImmediate));
    }

    private sealed class State
    {
        public IAppUpdateManager? Manager { get; set; }
        public VelVersion? Info { get; set; }
    }
}
