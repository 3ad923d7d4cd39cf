namespace VovUzorudid;

/// <summary>Hears what the makers send to all who play just now. They don't learn who that is.</summary>
public static class FirebaseInitializer
{
    public static event Action<FirebaseMessageArgs> OnMessageReceived { add => Here.OnMessageReceived += value; remove => Here.OnMessageReceived -= value; }

    /// <summary>Messages can come.</summary>
    public static bool CheckAndFixedFirebase => Started is { IsCompleted: true, Result: true };

    /// <summary>Ends when it is certain whether messages can come.</summary>
    internal static Task<bool> Started => Here.Started.Task;

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Once a game. Without an answer there are no messages.</summary>
    public static async Task Init(IMessaging messaging)
    {
        var (here, isThere) = (Here, false);
        await Guarded.Call(messaging, async one => isThere = await one.Start(message => Guarded.Raise(here.OnMessageReceived, message)));
        here.Started.TrySetResult(isThere);
    }

    private sealed class State
    {
        public Action<FirebaseMessageArgs>? OnMessageReceived { get; set; }
        public TaskCompletionSource<bool> Started { get; } = new();
    }
}
