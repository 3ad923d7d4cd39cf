namespace Coppermere.Loop;

/// <summary>Routines that can be ended together. Managed ones can be halted too: they have a time of their own.</summary>
public sealed class TaskRunner
{
    private const float Skipped = 1e6f; // seconds: no routine waits longer

    private readonly GameLoop _loop = GameLoop.Current;
    private readonly Clock _managedClock = new();
    private Waits _waits;
    private Waits _managedWaits;
    private bool _isPaused;

    public TaskRunner()
    {
        (_waits, _managedWaits) = (new(_loop.Clock), new(_managedClock));
        Step().Forget();
    }

    public static TaskRunner Instance => GameLoop.Current.The<TaskRunner>();

    /// <param name="routine">Runs at once up to its first wait. It may use no other waits than those that it gets.</param>
    public Task Run(Func<Waits, Task> routine) => routine(_waits).Watched();

    /// <summary>To its end before the call returns: nothing is waited for.</summary>
    /// <inheritdoc cref="Run"/>
    public static void RunSync(Func<Waits, Task> routine)
    {
        var clock = new Clock();
        var waits = new Waits(clock);
        var running = routine(waits);
        while (!running.IsCompleted)
        {
            clock.Advance(Skipped);
            waits.Run();
        }

        running.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Run"/>
    public void RunManaged(Func<Waits, Task> routine) => routine(_managedWaits).Forget();

    public void PauseManaged() => _isPaused = true;

    public void ResumeManaged() => _isPaused = false;

    /// <summary>No routine goes on but the managed ones.</summary>
    public void Stop() => _waits = new(_loop.Clock);

    /// <summary>No routine goes on.</summary>
    public void Destroy()
    {
        Stop();
        _managedWaits = new(_managedClock);
        ResumeManaged();
    }

    public static void ExecuteOnMainThread(Action action) => TaskManager.ExecuteOnMainThread(action);

    private async Task Step()
    {
        while (true)
        {
            await _loop.Waits.NextFrame();
            _waits.Run();
            if (_isPaused) continue;
            _managedClock.Advance(_loop.Clock.Delta);
            _managedWaits.Run();
        }
    }
}
