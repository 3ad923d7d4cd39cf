namespace VelModule.Network;

/// <summary>
/// Tells whether something can be reached, and from then on each change of that. One answer is enough for a yes; a no needs
/// several failures in a row.
/// </summary>
/// <param name="check">Asks once. An error is no answer.</param>
/// <param name="callback">Gets true when there are answers.</param>
/// <param name="hasNetwork">Looked at in each frame. Without a network nobody is asked, and the no comes at once.</param>
public class CheckRoutine(Func<Task<bool>> check, Action<bool> callback, Func<bool>? hasNetwork = null)
{
    private double _next; // in the loop's real time
    private bool? _isReachable;
    private bool _isStopped;

    public int MaxTryCount { get; init; } = 5;

    /// <summary>Seconds after a failure.</summary>
    public float TryInterval { get; init; } = 1;

    /// <summary>Seconds after an answer.</summary>
    public float ReachableInterval { get; init; } = 300;

    private bool HasNetwork => hasNetwork is null || hasNetwork();

    /// <summary>Goes on until it is stopped.</summary>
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
            _next = clock.RealNow + (isAnswered ? ReachableInterval : TryInterval);
            await waits.Until(() => clock.RealNow >= _next || !HasNetwork);
            if (_isStopped) return;
        }
    }

    /// <summary>Nothing more is asked or told.</summary>
    public void StopUpdateLoop() => (_isStopped, _next) = (true, 0);

    /// <summary>Something has happened that makes the last answer old.</summary>
    public void CheckNow() => _next = 0;

    private void Report(bool isReachable)
    {
        if (_isReachable == isReachable) return;
        _isReachable = isReachable;
        Guarded.Call(this, _ => callback(isReachable));
    }
}
