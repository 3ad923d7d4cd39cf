namespace VovUzorudid.Base;

/// <summary>
/// Passes app events (focus, pause, quit) to the services, by <see cref="IApplicationEventListener.CallbackOrder"/>. An exception in one
/// listener doesn't stop the others.
/// </summary>
public static class ApplicationEventHelper
{
    private static Listeners Current => GameLoop.Current.GetSingleton<Listeners>();

    /// <summary>A listener that is already registered isn't added again.</summary>
    public static void AddListener(IApplicationEventListener listener) => Current.Add(listener);

    public static void RemoveListener(IApplicationEventListener listener) => Current.Remove(listener);

    /// <inheritdoc cref="AddListener"/>
    public static void AddGuiListener(IOnGUIListener listener) => Current.Add(listener);

    public static void RemoveGuiListener(IOnGUIListener listener) => Current.Remove(listener);

    private sealed class Listeners
    {
        private readonly List<IApplicationEventListener> _all = [];
        private readonly List<IOnGUIListener> _gui = [];
        private bool _callsEachFrame;

        public Listeners()
        {
            var app = GameLoop.Current.App;
            app.FocusChanged += () => Notify(listener => listener.OnApplicationFocus(app.HasFocus));
            app.Paused += () => Notify(listener => listener.OnApplicationPause(true));
            app.Resumed += () => Notify(listener => listener.OnApplicationPause(false));
            app.Quitting += () => Notify(listener => listener.OnApplicationQuit());
        }

        public void Add(IApplicationEventListener listener)
        {
            if (!_all.Contains(listener)) _all.Add(listener);
        }

        public void Add(IOnGUIListener listener)
        {
            if (!_gui.Contains(listener)) _gui.Add(listener);
            if (!_callsEachFrame) CallEachFrame().Forget();
        }

        public void Remove(IApplicationEventListener listener) => _all.Remove(listener);

        public void Remove(IOnGUIListener listener) => _gui.Remove(listener);

        // Calls all GUI listeners in every frame. Ends when there are none, so that frames then cost nothing.
        private async Task CallEachFrame()
        {
            var waits = GameLoop.Current.Waits;
            _callsEachFrame = true;
            while (_gui.Count > 0)
            {
                await waits.NextFrame();
                foreach (var listener in _gui.ToArray()) Guarded.Call(listener, gui => gui.OnGUI());
            }
            _callsEachFrame = false;
        }

        private void Notify(Action<IApplicationEventListener> callback)
        {
            foreach (var listener in _all.OrderBy(listener => listener.CallbackOrder).ToArray()) Guarded.Call(listener, callback);
        }
    }
}
