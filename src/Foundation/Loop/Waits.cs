namespace Coppermere.Loop;

/// <summary>Delays and conditions that game code can await. They end in the frame loop, on the game thread.</summary>
public sealed class Waits(Clock clock)
{
    private const double Tolerance = 1e-6; // seconds; 60 steps of 1/60 s must count as a whole second

    private readonly List<Wait> _waits = [];

    public Task NextFrame(CancellationToken stop = default) => Add(new(Ending.Frame, clock.Frame), stop);

    /// <param name="seconds">Game time. With 0 or less, there is no wait.</param>
    public Task Seconds(float seconds, CancellationToken stop = default) =>
        seconds <= 0 ? Task.CompletedTask : Add(new(Ending.Time, clock.Now + seconds), stop);

    public Task RealSeconds(float seconds) => Add(new(Ending.RealTime, clock.RealNow + seconds), default);

    /// <summary>Waits until the condition is true. It is checked once a frame, starting with the next one.</summary>
    public Task Until(Func<bool> condition, CancellationToken stop = default) =>
        Add(new(Ending.Frame, clock.Frame, condition), stop);

    /// <summary>Waits until the condition is true or the time is up.</summary>
    /// <param name="timeout">Maximum wait, in seconds of real time.</param>
    /// <returns>Whether the condition is true in the end.</returns>
    public async Task<bool> Until(Func<bool> condition, float timeout)
    {
        var end = clock.RealNow + timeout;
        await Until(() => condition() || clock.RealNow >= end - Tolerance);
        return condition();
    }

    // Ends the waits that are over. The awaiting code then continues, and may start new waits: these are checked from the next frame on.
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
                Ending.Time => clock.Now >= wait.Due - Tolerance,
                Ending.RealTime => clock.RealNow >= wait.Due - Tolerance,
                _ => clock.Frame > wait.Due && wait.Condition?.Invoke() != false,
            };
        }
        catch (Exception error) // if the condition throws, the code that awaits it gets the exception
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
