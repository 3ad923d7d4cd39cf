namespace VelModule.Lynxwood;

/// <summary>Part of the interface that opens and closes independently of pages and popups. Several overlays can be visible at once.</summary>
public abstract class OverlayHandler : ScreenHandler;
