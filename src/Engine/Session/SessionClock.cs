namespace Dovudaz;

/// <summary>The session's time. It advances only with the session's updates.</summary>
public sealed class SessionClock
{
    public const int FramesPerSecond = 60;

    private readonly List<(long Frame, TaskCompletionSource Waiter)> _waiters = [];
    private long _frame;
    private bool _stopped;

    /// <summary>Completes in the update in which the time has passed. Canceled when the session is destroyed.</summary>
    public Task Wait(float seconds)
    {
        if (_stopped) return Task.FromCanceled(new CancellationToken(canceled: true));

        var waiter = new TaskCompletionSource();
        _waiters.Add((_frame + Math.Max(1, (long)MathF.Ceiling(seconds * FramesPerSecond)), waiter));
        return waiter.Task;
    }

    internal void Tick()
    {
        _frame++;
        for (var i = 0; i < _waiters.Count; i++)
        {
            if (_waiters[i].Frame > _frame) continue;

            var waiter = _waiters[i].Waiter;
            _waiters.RemoveAt(i--);
            waiter.SetResult(); // runs the waiting code immediately, which may call Wait again
        }
    }

    internal void Stop()
    {
        _stopped = true;
        foreach (var (_, waiter) in _waiters.ToArray()) waiter.TrySetCanceled();
        _waiters.Clear();
    }
}
