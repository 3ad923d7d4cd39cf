namespace Coppermere.Loop;

/// <summary>What one can await on the stage. All waits end in the frame loop, and quietly when cancelled.</summary>
public sealed class Waits(Clock clock)
{
    private const double Rounding = 1e-6; // seconds: sixty steps of a sixtieth are a whole second

    private readonly List<Wait> _waits = [];

    public Task NextFrame(CancellationToken stop = default) => Add(new(Ending.Frame, clock.Frame), stop);

    /// <param name="seconds">In game time, which may stand still. Nothing to wait for is no wait at all.</param>
    /// <param name="stop">Ends the wait early, as cancelled.</param>
    public Task Seconds(float seconds, CancellationToken stop = default) =>
        seconds <= 0 ? Task.CompletedTask : Add(new(Ending.Time, clock.Now + seconds), stop);

    public Task RealSeconds(float seconds) => Add(new(Ending.RealTime, clock.RealNow + seconds), default);

    /// <summary>Tests the condition once a frame, from the next frame on.</summary>
    public Task Until(Func<bool> condition, CancellationToken stop = default) =>
        Add(new(Ending.Frame, clock.Frame, condition), stop);

    /// <summary>The same, but for no longer than this.</summary>
    /// <param name="condition">Isn't tested any more once this has ended.</param>
    /// <param name="patience">Seconds of real time.</param>
    /// <returns>Whether it is true.</returns>
    public async Task<bool> Until(Func<bool> condition, float patience)
    {
        var end = clock.RealNow + patience;
        await Until(() => condition() || clock.RealNow >= end - Rounding);
        return condition();
    }

    // Who is resumed may wait again at once: those new waits stand behind the old ones and have their turn next frame.
    internal void Run()
    {
        var count = _waits.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var wait = _waits[i];
            if (wait.Task.IsCompleted) continue;
            if (IsOver(wait)) wait.End();
            else _waits[kept++] = wait;
        }
        _waits.RemoveRange(kept, count - kept);
    }

    private Task Add(Wait wait, CancellationToken stop)
    {
        if (stop.IsCancellationRequested) return Task.FromCanceled(stop);
        if (stop.CanBeCanceled)
            wait.Registration = stop.UnsafeRegister(static (state, token) => ((Wait)state!).TrySetCanceled(token), wait);
        _waits.Add(wait);
        return wait.Task;
    }

    private bool IsOver(Wait wait)
    {
        try
        {
            return wait.Ending switch
            {
                Ending.Time => clock.Now >= wait.Due - Rounding,
                Ending.RealTime => clock.RealNow >= wait.Due - Rounding,
                _ => clock.Frame > wait.Due && wait.Condition?.Invoke() != false,
            };
        }
        catch (Exception error) // the condition's own: it belongs to whoever waits
        {
            return wait.TrySetException(error);
        }
    }

    private enum Ending { Frame, Time, RealTime }

    private sealed class Wait(Ending ending, double due, Func<bool>? condition = null) : TaskCompletionSource
    {
        public Ending Ending => ending;
        public double Due => due;
        public Func<bool>? Condition => condition;
        public CancellationTokenRegistration Registration { get; set; }

        public void End()
        {
            Registration.Dispose();
            TrySetResult();
        }
    }
}
