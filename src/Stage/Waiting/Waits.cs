namespace Coppermere.Stage;

/// <summary>What one can await on the stage. All waits end in the frame loop, and quietly when cancelled.</summary>
public sealed class Waits(Clock clock)
{
    private const double Rounding = 1e-6; // seconds: sixty steps of a sixtieth are a whole second

    private readonly List<Wait> _waits = [];
    private readonly List<Wait> _endOfFrame = [];

    public Task NextFrame(CancellationToken stop = default) => Add(_waits, new(Ending.NextFrame, clock.Frame), stop);

    /// <summary>After everything else of this frame, its picture included.</summary>
    public Task EndOfFrame(CancellationToken stop = default) => Add(_endOfFrame, new(Ending.NextFrame, clock.Frame - 1), stop);

    /// <param name="seconds">In game time, which may stand still. Nothing to wait for is no wait at all.</param>
    /// <param name="stop">Ends the wait early, as cancelled.</param>
    public Task Seconds(float seconds, CancellationToken stop = default) =>
        seconds <= 0 ? Task.CompletedTask : Add(_waits, new(Ending.Time, clock.Now + seconds), stop);

    public Task RealSeconds(float seconds, CancellationToken stop = default) =>
        seconds <= 0 ? Task.CompletedTask : Add(_waits, new(Ending.RealTime, clock.RealNow + seconds), stop);

    /// <summary>Tests the condition once a frame, from the next frame on.</summary>
    public Task Until(Func<bool> condition, CancellationToken stop = default) =>
        Add(_waits, new(Ending.Condition, clock.Frame, condition), stop);

    internal void Run() => EndReady(_waits);

    internal void EndFrame() => EndReady(_endOfFrame);

    private static Task Add(List<Wait> waits, Wait wait, CancellationToken stop)
    {
        if (stop.IsCancellationRequested) return Task.FromCanceled(stop);
        if (stop.CanBeCanceled)
            wait.Registration = stop.UnsafeRegister(static (state, token) => ((Wait)state!).TrySetCanceled(token), wait);
        waits.Add(wait);
        return wait.Task;
    }

    // Who is resumed may wait again at once: those new waits stand behind the old ones and have their turn next frame.
    private void EndReady(List<Wait> waits)
    {
        var count = waits.Count;
        if (count == 0) return;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var wait = waits[i];
            if (wait.Task.IsCompleted) continue;
            if (!TryIsReady(wait, out var isReady)) continue;
            if (isReady) wait.End();
            else waits[kept++] = wait;
        }
        waits.RemoveRange(kept, count - kept);
    }

    private bool TryIsReady(Wait wait, out bool isReady)
    {
        isReady = false;
        try
        {
            isReady = wait.Ending switch
            {
                Ending.NextFrame => clock.Frame > wait.Due,
                Ending.Time => clock.Now >= wait.Due - Rounding,
                Ending.RealTime => clock.RealNow >= wait.Due - Rounding,
                _ => clock.Frame > wait.Due && wait.Condition!(),
            };
            return true;
        }
        catch (Exception error) // the condition's own: it belongs to whoever waits
        {
            wait.TrySetException(error);
            return false;
        }
    }

    private enum Ending { NextFrame, Time, RealTime, Condition }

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
