namespace VelModule.Lynxwood;

/// <inheritdoc/>
/// <remarks>A scene with overlays begins without popups.</remarks>
public sealed class OverlayParent : ScreenParent<OverlayHandler>
{
    protected override void OnCreated()
    {
        PopupManager.Clear();
        base.OnCreated();
    }
}
