namespace VelModule.Lynxwood;

/// <inheritdoc/>
/// <remarks>Closes all popups when its scene opens.</remarks>
public sealed class OverlayParent : ScreenParent<OverlayHandler>
{
    protected override void OnCreated()
    {
        PopupManager.Clear();
        base.OnCreated();
    }
}
