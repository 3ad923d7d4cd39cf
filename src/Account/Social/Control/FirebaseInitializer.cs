namespace VovUzorudid;

/// <summary>Receives messages that are sent to all running games. The sender doesn't learn who plays.</summary>
public static class FirebaseInitializer
{
    public static event Action<FirebaseMessageArgs> OnMessageReceived { add => Here.OnMessageReceived += value; remove => Here.OnMessageReceived -= value; }

    /// <summary>Messages can be received.</summary>
    public static bool CheckAndFixedFirebase => Started is { IsCompleted: true, Result: true };

    /// <summary>Completes when it is known whether messages can be received.</summary>
    internal static Task<bool> Started => Here.Started.Task;

    private static State Here => GameLoop.Current.GetSingleton<State>();

    /// <summary>Called once per game. If the service doesn't start, there are no messages.</summary>
    public static async Task Init(IMessaging messaging)
    {
        var here = Here;
        var isStarted = false;
        await Guarded.Call(messaging, async _ => isStarted = await messaging.Start(message => Guarded.Raise(here.OnMessageReceived, message)));
        here.Started.TrySetResult(isStarted);
    }

    private sealed class State
    {
        public Action<FirebaseMessageArgs>? OnMessageReceived { get; set; }
        public TaskCompletionSource<bool> Started { get; } = new();
    }
}
