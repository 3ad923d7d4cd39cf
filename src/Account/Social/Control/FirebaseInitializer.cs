namespace VovUzorudid;

/// <summary>Hears what the makers send to all who play just now. They don't learn who that is.</summary>
public static class FirebaseInitializer
{
    public static event Action<FirebaseMessageArgs> OnMessageReceived { add => Here.OnMessageReceived += value; remove => Here.OnMessageReceived -= value; }

    /// <summary>Messages can come.</summary>
    public static bool CheckAndFixedFirebase => Here.IsThere;

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Once a game. Without an answer there are no messages.</summary>
    public static async Task Init(IMessaging messaging)
    {
        var here = Here;
        await Guarded.Call(messaging, async one => here.IsThere = await one.Start(Pass));

        void Pass(FirebaseMessageArgs message)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(here.OnMessageReceived)) Guarded.Call(listener, call => call(message));
        }
    }

    private sealed class State
    {
        public Action<FirebaseMessageArgs>? OnMessageReceived { get; set; }
        public bool IsThere { get; set; }
    }
}
