namespace VelModule.Core;

/// <summary>Passes the back key (Escape) to the top listener: usually the topmost popup, or the page if no popup is open.</summary>
public sealed class EscapeButtonHandler : SingletonComponent<EscapeButtonHandler>
{
    private readonly List<IEscapeListener> _listeners = []; // the last listener is the top one, which gets the back key
    private int _locks;

    protected override void OnUpdate()
    {
        if (_locks == 0 && _listeners.Count > 0 && World.Input.WasReleased(Key.Escape)) _listeners[^1].OnEscape();
    }

    public void PushListener(IEscapeListener listener) => _listeners.Add(listener);

    /// <param name="index">Position among the listeners; 0 is the bottom one.</param>
    public void Insert(int index, IEscapeListener listener) => _listeners.Insert(index, listener);

    /// <summary>Moves a listener to the top, so that it gets the key before all others.</summary>
    public void BringToTop(IEscapeListener listener)
    {
        if (_listeners is [.., var top] && top == listener) return;
        _listeners.Remove(listener);
        _listeners.Add(listener);
    }

    public void PopListener()
    {
        if (_listeners.Count > 0) _listeners.RemoveAt(_listeners.Count - 1);
    }

    /// <param name="index">Position among the listeners; 0 is the bottom one.</param>
    public void Remove(int index) => _listeners.RemoveAt(index);

    public void Remove(IEscapeListener listener) => _listeners.Remove(listener);

    public void ClearListeners() => _listeners.Clear();

    /// <summary>Ignores the key until <see cref="Unlock"/> has been called as often as this method.</summary>
    public void Lock() => _locks++;

    public void Unlock() => _locks = Math.Max(0, _locks - 1);
}
