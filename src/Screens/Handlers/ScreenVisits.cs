namespace VelModule.Lynxwood;

/// <summary>Tells which pages and popups the player has before him, for what comes and goes with them: keys, testers' buttons.</summary>
public sealed class ScreenVisits
{
    /// <summary>It has heard that it enters.</summary>
    public event Action<ScreenHandler>? Entered;

    /// <summary>It hasn't heard yet that it leaves.</summary>
    public event Action<ScreenHandler>? Leaving;

    public static ScreenVisits Current => GameLoop.Current.The<ScreenVisits>();

    internal void Enter(ScreenHandler handler) => Tell(Entered, handler);

    internal void Leave(ScreenHandler handler) => Tell(Leaving, handler);

    private static void Tell(Action<ScreenHandler>? listeners, ScreenHandler handler)
    {
        if (listeners is not null) Guarded.Call(listeners, listeners => listeners(handler));
    }
}
