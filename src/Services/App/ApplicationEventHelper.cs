namespace VovUzorudid.Base;

/// <summary>Tells services in their order what happens to the game as a whole. One that fails keeps no other from saving.</summary>
public static class ApplicationEventHelper
{
    private static Listeners Here => GameLoop.Current.The<Listeners>();

    /// <summary>Whoever listens already is told once all the same.</summary>
    public static void AddListener(IApplicationEventListener listener) => Here.Add(listener);

    public static void RemoveListener(IApplicationEventListener listener) => Here.Remove(listener);

    /// <inheritdoc cref="AddListener"/>
    public static void AddGuiListener(IOnGUIListener listener) => Here.Add(listener);

    public static void RemoveGuiListener(IOnGUIListener listener) => Here.Remove(listener);

    private sealed class Listeners
    {
        private readonly List<IApplicationEventListener> _all = [];
        private readonly List<IOnGUIListener> _gui = [];

        public Listeners()
        {
            var app = GameLoop.Current.App;
            app.FocusChanged += () => Tell(listener => listener.OnApplicationFocus(app.IsInFront));
            app.Paused += () => Tell(listener => listener.OnApplicationPause(true));
            app.Resumed += () => Tell(listener => listener.OnApplicationPause(false));
            app.Quitting += () => Tell(listener => listener.OnApplicationQuit());
        }

        public void Add(IApplicationEventListener listener)
        {
            if (!_all.Contains(listener)) _all.Add(listener);
        }

        public void Add(IOnGUIListener listener)
        {
            if (_gui.Contains(listener)) return;
            _gui.Add(listener);
            if (_gui.Count == 1) TellOfFrames().Forget();
        }

        public void Remove(IApplicationEventListener listener) => _all.Remove(listener);

        public void Remove(IOnGUIListener listener) => _gui.Remove(listener);

        // Nobody listens for most of the time: then no frame does any work for it.
        private async Task TellOfFrames()
        {
            var waits = GameLoop.Current.Waits;
            while (_gui.Count > 0)
            {
                await waits.NextFrame();
                foreach (var listener in _gui.ToArray()) Guarded.Call(listener, one => one.OnGUI());
            }
        }

        private void Tell(Action<IApplicationEventListener> news)
        {
            foreach (var listener in _all.OrderBy(listener => listener.CallbackOrder).ToArray()) Guarded.Call(listener, news);
        }
    }
}
