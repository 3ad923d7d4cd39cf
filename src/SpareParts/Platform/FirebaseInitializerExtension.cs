using VovUzorudid.AnalyticsBase;

namespace VovUzorudid;

/// <summary>Makes calls that need Firebase. They wait until Firebase has started, and are dropped if it can't. Thread-safe.</summary>
public static class FirebaseInitializerExtension
{
    extension(FirebaseInitializer)
    {
        /// <summary>Firebase has either started or failed.</summary>
        public static bool FinishedCheckFirebase => FirebaseInitializer.Started.IsCompleted;

        public static void InvokeWithInitSafety(Action action) => Add(action, comesFirst: false);

        /// <summary>Sets a property of the player. If Firebase hasn't started yet, this happens before all other waiting calls.</summary>
        public static void SetUserPropertyWithInitSafety(string key, string value) =>
            Add(() => AnalyticsHelper.SetUserProperty(key, value, ANALYTICS_TYPE.FIREBASE), comesFirst: true);
    }

    private static void Add(Action call, bool comesFirst)
    {
        if (GameLoop.HasCurrent) GameLoop.Current.GetSingleton<Waiting>().Add(call, comesFirst);
        else GameLoop.Main.FrameQueue.Post(() => Add(call, comesFirst));
    }

    private sealed class Waiting
    {
        private readonly List<Action> _first = [], _others = [];

        public Waiting() => End().Forget();

        public void Add(Action call, bool comesFirst)
        {
            if (!FirebaseInitializer.FinishedCheckFirebase) (comesFirst ? _first : _others).Add(call);
            else if (FirebaseInitializer.CheckAndFixedFirebase) Guarded.Call(call, action => action());
        }

        private async Task End()
        {
            if (await FirebaseInitializer.Started)
                foreach (var call in _first.Concat(_others)) Guarded.Call(call, action => action());
            _first.Clear();
            _others.Clear();
        }
    }
}
