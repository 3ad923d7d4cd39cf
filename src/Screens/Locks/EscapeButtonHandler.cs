namespace VelModule.Core;

/// <summary>Hands each press of the back key to one listener: the topmost popup, or the page when none is open.</summary>
public sealed class EscapeButtonHandler : SingletonComponent<EscapeButtonHandler>
{
    private readonly List<IEscapeListener> _listeners = []; // the top one last
    private int _locks;

    protected override void OnUpdate()
    {
        if (_locks == 0 && _listeners.Count > 0 && World.Input.WasReleased(Key.Escape)) _listeners[^1].OnEscape();
    }

    public void PushListener(IEscapeListener listener) => _listeners.Add(listener);

    /// <param name="index">Counted from the bottom.</param>
    /// <param name="listener">Hears the key once all above it are gone.</param>
    public void Insert(int index, IEscapeListener listener) => _listeners.Insert(index, listener);

    /// <summary>It hears the key before all others, whatever has opened meanwhile.</summary>
    public void Raise(IEscapeListener listener)
    {
        if (_listeners is [.., var top] && top == listener) return;
        _listeners.Remove(listener);
        _listeners.Add(listener);
    }

    /// <summary>The top one is gone.</summary>
    public void PopListener()
    {
        if (_listeners.Count > 0) _listeners.RemoveAt(_listeners.Count - 1);
    }

    /// <param name="index">Counted from the bottom.</param>
    public void Remove(int index) => _listeners.RemoveAt(index);

    public void Remove(IEscapeListener listener) => _listeners.Remove(listener);

    public void ClearListeners() => _listeners.Clear();

    /// <summary>Nobody hears the key until each lock has been undone.</summary>
    public void Lock() => _locks++;

    public void Unlock() => _locks = Math.Max(0, _locks - 1);
}
