namespace VelModule.Lynxwood;

/// <summary>Can be shown over whatever else is on the screen, beside others of its kind.</summary>
public abstract class OverlayHandler : ScreenHandler;
