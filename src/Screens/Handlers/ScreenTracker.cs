namespace VelModule.Lynxwood;

/// <summary>Reports when pages and popups open and close, for hot keys and test buttons that belong to them.</summary>
public sealed class ScreenTracker
{
    /// <summary>Raised after the screen's <c>OnWillEnter</c>.</summary>
    public event Action<ScreenHandler>? Entered;

    /// <summary>Raised before the screen's <c>OnWillLeave</c>.</summary>
    public event Action<ScreenHandler>? Leaving;

    public static ScreenTracker Current => GameLoop.Current.GetSingleton<ScreenTracker>();

    internal void Enter(ScreenHandler handler) => Notify(Entered, handler);

    internal void Leave(ScreenHandler handler) => Notify(Leaving, handler);

    private static void Notify(Action<ScreenHandler>? listeners, ScreenHandler handler)
    {
        if (listeners is not null) Guarded.Call(listeners, listeners => listeners(handler));
    }
}
