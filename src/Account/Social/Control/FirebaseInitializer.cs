namespace VovUzorudid;

/// <summary>Receives messages that are sent to all running games. The sender doesn't learn who plays.</summary>
public static class FirebaseInitializer
{
    public static event Action<FirebaseMessageArgs> OnMessageReceived
    {
        add => Current.OnMessageReceived += value;
        remove => Current.OnMessageReceived -= value;
    }

    /// <summary>Messages can be received.</summary>
    public static bool CheckAndFixedFirebase => Started is { IsCompleted: true, Result: true };

    /// <summary>Completes after the start of the service. The result tells whether messages can be received.</summary>
    internal static Task<bool> Started => Current.Started.Task;

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Called once, at the start. If the service doesn't start, there are no messages.</summary>
    public static async Task Init(IMessaging messaging)
    {
        var state = Current;
        var isStarted = false;
        await Guarded.Call(messaging, async _ => isStarted = await messaging.Start(message => Guarded.Raise(state.OnMessageReceived, message)));
        state.Started.TrySetResult(isStarted);
    }

    private sealed class State
    {
        public Action<FirebaseMessageArgs>? OnMessageReceived { get; set; }
        public TaskCompletionSource<bool> Started { get; } = new();
    }
}
