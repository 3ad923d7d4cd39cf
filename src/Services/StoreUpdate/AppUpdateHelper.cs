using VelModule.Utility;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>What the place from which the player has the game says of newer versions. It is asked until it has answered.</summary>
public static class AppUpdateHelper
{
    public static IAppUpdateManager? AppUpdateManager { get => Here.Manager; set => Here.Manager = value; }

    /// <summary>The newest version there; null until it is known.</summary>
    public static VelVersion? AppUpdateInfo => Here.Info;

    public static bool IsInitialized => AppUpdateInfo is not null;

    private static State Here => GameLoop.Current.The<State>();

    public static async Task InitializeAsync()
    {
        var here = Here;
        if (here.Manager is { } manager) await Guarded.Call(manager, async one => here.Info = await one.GetAppUpdateInfo());
    }

    /// <param name="isImmediate">The player can't go on without it.</param>
    public static async Task StartUpdate(bool isImmediate)
    {
        if (AppUpdateManager is { } manager) await Guarded.Call(manager, one => one.StartUpdate(isImmediate));
    }

    private sealed class State
    {
        public IAppUpdateManager? Manager { get; set; }
        public VelVersion? Info { get; set; }
    }
}
