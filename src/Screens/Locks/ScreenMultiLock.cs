namespace VelModule.Core;

/// <summary>Blocks all touches until every lock has been released.</summary>
public sealed class ScreenMultiLock : IDisposable
{
    public ScreenMultiLock() => Lock();

    /// <inheritdoc cref="ScreenLock.Lock(string)"/>
    public ScreenMultiLock(string message) => Lock(message);

    /// <inheritdoc cref="ScreenLock.Lock(bool, string, bool)"/>
    public ScreenMultiLock(bool enableCurtain, string message = "Loading...", bool enableIndicator = false) => Lock(enableCurtain, message, enableIndicator);

    public static bool IsLock => World.Current.GetSingleton<State>().Locks > 0;

    /// <inheritdoc cref="IndicatorWithMessage.Text"/>
    public static string Text
    {
        get => World.Current.GetSingleton<State>().Overlay.InternalText;
        set => World.Current.GetSingleton<State>().Overlay.InternalText = value;
    }

    /// <inheritdoc cref="ScreenLock.Lock(string)"/>
    public static void Lock(string message) => Lock(true, message);

    /// <inheritdoc cref="ScreenLock.Lock(bool, string, bool)"/>
    public static void Lock(bool enableCurtain = false, string message = "Loading...", bool enableIndicator = false)
    {
        LockTrace.Log("ScreenMultiLock Called!");
        var state = World.Current.GetSingleton<State>();
        state.Locks++;
        state.Overlay.ShowInternal(enableCurtain, message, enableIndicator);
    }

    /// <summary>Creates the overlay now, so that the first lock causes no delay.</summary>
    public static void Initialize() => _ = World.Current.GetSingleton<State>();

    public static void Unlock()
    {
        LockTrace.LogUnlock("ScreenMultiLock Unlock");
        var state = World.Current.GetSingleton<State>();
        if (state.Locks == 0) Debugger.Verbose("Cannot Unlock: check your Lock,Unlock pair");
        else if (--state.Locks == 0) state.Overlay.HideInternal();
    }

    public void Dispose() => Unlock();

    private sealed class State
    {
        public IndicatorWithMessage Overlay { get; } = new();

        public int Locks { get; set; }
    }
}
