namespace VovUzorudid.Base;

/// <summary>Tells services in their order what happens to the game as a whole. One that fails keeps no other from saving.</summary>
public static class ApplicationEventHelper
{
    private static Listeners Here => GameLoop.Current.The<Listeners>();

    /// <summary>Whoever listens already is told once all the same.</summary>
    public static void AddListener(IApplicationEventListener listener) => Here.Add(listener);

    public static void RemoveListener(IApplicationEventListener listener) => Here.Remove(listener);

    private sealed class Listeners
    {
        private readonly List<IApplicationEventListener> _all = [];

        public Listeners()
        {
            var app = GameLoop.Current.App;
            app.Paused += () => Tell(listener => listener.OnApplicationPause(true));
            app.Resumed += () => Tell(listener => listener.OnApplicationPause(false));
            app.Quitting += () => Tell(listener => listener.OnApplicationQuit());
        }

        public void Add(IApplicationEventListener listener)
        {
            if (!_all.Contains(listener)) _all.Add(listener);
        }

        public void Remove(IApplicationEventListener listener) => _all.Remove(listener);

        private void Tell(Action<IApplicationEventListener> news)
        {
            foreach (var listener in _all.OrderBy(listener => listener.CallbackOrder).ToArray()) Guarded.Call(listener, news);
        }
    }
}
