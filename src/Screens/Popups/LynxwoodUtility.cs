namespace VelModule.Lynxwood;

public static class LynxwoodUtility
{
    /// <summary>Waits until all popups are closed and none is opening.</summary>
    public static Task WaitPopupClosed(CancellationToken stop) =>
        World.Current.Waits.Until(() => PopupManager.CurrentPopup is null && !PopupManager.IsChanging, stop);
}
