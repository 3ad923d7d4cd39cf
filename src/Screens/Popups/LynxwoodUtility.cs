namespace VelModule.Lynxwood;

/// <summary>Waits for popups.</summary>
public static class LynxwoodUtility
{
    /// <summary>Ends when none is left, and none is coming.</summary>
    public static Task WaitPopupClosed(CancellationToken stop) =>
        World.Current.Waits.Until(() => PopupManager.CurrentPopup is null && !PopupManager.IsChanging, stop);
}
