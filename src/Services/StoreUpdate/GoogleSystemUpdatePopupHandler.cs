using VelModule.StoreUpdateBase;

namespace VelModule.StoreUpdateGoogleStore;

/// <summary>Starts an update from the store if there is a newer version.</summary>
public sealed class GoogleSystemUpdatePopupHandler : ISystemUpdatePopupHandler
{
    public bool IsAvailable() => AppUpdateHelper.IsInitialized;

    public Task Show() => StoreUpdateChecker.GetVersionSuggestion() is { } suggestion ? ShowManually(suggestion.UpdatePriority) : Task.CompletedTask;

    public static Task ShowManually(UpdatePriority priority) =>
        StoreUpdateChecker.IsNeedUpdate() ? AppUpdateHelper.StartUpdate(isImmediate: priority == UpdatePriority.MustImmediately) : Task.CompletedTask;
}
