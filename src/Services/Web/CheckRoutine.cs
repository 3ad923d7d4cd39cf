namespace VelModule.Network;

/// <summary>
/// Checks regularly whether a server can be reached, and reports each change. One answer is enough to count as reachable; only
/// several failures in a row count as unreachable.
/// </summary>
/// <param name="check">Makes one request, and returns whether it was answered. Exceptions count as failures.</param>
/// <param name="callback">Called after each change; true if the server can be reached.</param>
/// <param name="hasNetwork">Checked in every frame, except during a request. Without a network, the server counts as unreachable at once.</param>
public class CheckRoutine(Func<Task<bool>> check, Action<bool> callback, Func<bool>? hasNetwork = null)
{
    private double _nextCheck; // time of the next check, by the real-time clock
    private bool? _isReachable;
    private bool _isStopped;

    public int MaxTryCount { get; init; } = 5;

    /// <summary>Seconds between two requests after a failure.</summary>
    public float TryInterval { get; init; } = 1;

    /// <summary>Seconds between two requests after an answer.</summary>
    public float ReachableInterval { get; init; } = 300;

    private bool HasNetwork => hasNetwork is null || hasNetwork();

    /// <summary>Runs until <see cref="StopUpdateLoop"/> is called.</summary>
    public async Task Run()
    {
        var (clock, waits) = (GameLoop.Current.Clock, GameLoop.Current.Waits);
        for (var failures = 0; ;)
        {
            if (!HasNetwork)
            {
                Report(false);
                await waits.Until(() => _isStopped || HasNetwork);
                if (_isStopped) return;
            }
            var isAnswered = false;
            await Guarded.Call(this, async _ => isAnswered = await check());
            if (_isStopped) return;
            failures = isAnswered ? 0 : failures + 1;
            if (isAnswered || failures >= MaxTryCount) Report(isAnswered);
            _nextCheck = clock.RealNow + (isAnswered ? ReachableInterval : TryInterval);
            await waits.Until(() => clock.RealNow >= _nextCheck || !HasNetwork);
            if (_isStopped) return;
        }
    }

    /// <summary>Stops all requests and callbacks.</summary>
    public void StopUpdateLoop() => (_isStopped, _nextCheck) = (true, 0);

    /// <summary>Repeats the check in the next frame, because the last result may be outdated.</summary>
    public void CheckNow() => _nextCheck = 0;

    private void Report(bool isReachable)
    {
        if (_isReachable == isReachable) return;
        _isReachable = isReachable;
        Guarded.Call(this, _ => callback(isReachable));
    }
}
