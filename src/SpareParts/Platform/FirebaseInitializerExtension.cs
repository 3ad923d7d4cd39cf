using VovUzorudid.AnalyticsBase;

namespace VovUzorudid;

/// <summary>
/// Calls that make sense only where messages can come: they wait until it is certain, and if none can, they are dropped. Any thread
/// may ask for one.
/// </summary>
public static class FirebaseInitializerExtension
{
    extension(FirebaseInitializer)
    {
        /// <summary>It is certain whether messages can come.</summary>
        public static bool FinishedCheckFirebase => FirebaseInitializer.Started.IsCompleted;

        public static void InvokeWithInitSafety(Action action) => Add(action, comesFirst: false);

        /// <summary>Whatever else waits comes behind it.</summary>
        public static void SetUserPropertyWithInitSafety(string key, string value) =>
            Add(() => AnalyticsHelper.SetUserProperty(key, value, ANALYTICS_TYPE.FIREBASE), comesFirst: true);
    }

    private static void Add(Action call, bool comesFirst)
    {
        if (GameLoop.IsHere) GameLoop.Current.The<Waiting>().Add(call, comesFirst);
        else GameLoop.Main.FrameQueue.Post(() => Add(call, comesFirst));
    }

    private sealed class Waiting
    {
        private readonly List<Action> _first = [], _others = [];

        public Waiting() => End().Forget();

        public void Add(Action call, bool comesFirst)
        {
            if (!FirebaseInitializer.FinishedCheckFirebase) (comesFirst ? _first : _others).Add(call);
            else if (FirebaseInitializer.CheckAndFixedFirebase) Guarded.Call(call, one => one());
        }

        private async Task End()
        {
            if (await FirebaseInitializer.Started)
                foreach (var call in _first.Concat(_others)) Guarded.Call(call, one => one());
            _first.Clear();
            _others.Clear();
        }
    }
}
