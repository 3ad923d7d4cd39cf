using Coppermere.Loop;

namespace VelModule.TeamRef;

/// <summary>Debounces changes: calls its listeners once after a burst, when there has been no further change for a while.</summary>
/// <param name="duration">Time without changes, in seconds of real time.</param>
public abstract class ThrottleAction(float duration)
{
    private double _end;
    private bool _isWaiting;

    protected void ThrottleInvoke()
    {
        _end = GameLoop.Current.Clock.RealNow + duration;
        if (_isWaiting) return;
        _isWaiting = true;
        Deliver(GameLoop.Current).Forget();
    }

    /// <summary>Calls the listeners with the latest data.</summary>
    protected abstract void CallEventAction();

    private async Task Deliver(GameLoop loop)
    {
        await loop.Waits.Until(() => loop.Clock.RealNow >= _end);
        _isWaiting = false; // reset before the call, because listeners may start the next burst
        CallEventAction();
    }
}

/// <inheritdoc/>
public sealed class ThrottleAction<T>(float duration) : ThrottleAction(duration)
{
    private Action<T>? _listeners;
    private T _data = default!;

    public void AddListener(Action<T> listener) => _listeners += listener;

    public void RemoveListener(Action<T> listener) => _listeners -= listener;

    public void ThrottleInvoke(T data)
    {
        _data = data;
        ThrottleInvoke();
    }

    /// <summary>Calls the listeners now. A pending throttled call still follows.</summary>
    public void InvokeImmediately(T data)
    {
        _data = data;
        CallEventAction();
    }

    protected override void CallEventAction() => _listeners?.Invoke(_data);
}

/// <inheritdoc/>
public sealed class ThrottleAction<T1, T2>(float duration) : ThrottleAction(duration)
{
    private Action<T1, T2>? _listeners;
    private (T1, T2) _data;

    public void AddListener(Action<T1, T2> listener) => _listeners += listener;

    public void RemoveListener(Action<T1, T2> listener) => _listeners -= listener;

    public void ThrottleInvoke(T1 data1, T2 data2)
    {
        _data = (data1, data2);
        ThrottleInvoke();
    }

    /// <summary>Calls the listeners now. A pending throttled call still follows.</summary>
    public void InvokeImmediately(T1 data1, T2 data2)
    {
        _data = (data1, data2);
        CallEventAction();
    }

    protected override void CallEventAction() => _listeners?.Invoke(_data.Item1, _data.Item2);
}
