namespace VelModule.Lynxwood;

/// <summary>Overlay above everything else on the screen. Several overlays can be visible at once.</summary>
public abstract class OverlayHandler : ScreenHandler;
