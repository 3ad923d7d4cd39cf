namespace Coppermere.Loop;

/// <summary>Runs routines that can be stopped together. Managed routines can also be paused, because they have their own clock.</summary>
public sealed class TaskRunner
{
    private const float LongTime = 1e6f; // simulated seconds; longer than any routine waits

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

    public static TaskRunner Instance => GameLoop.Current.GetSingleton<TaskRunner>();

    /// <param name="routine">Runs immediately up to its first wait. It must use only the waits that it receives.</param>
    public Task Run(Func<Waits, Task> routine) => routine(_waits).LogErrors();

    /// <summary>Runs a routine to its end before returning. All waits are skipped.</summary>
    /// <inheritdoc cref="Run"/>
    public static void RunSync(Func<Waits, Task> routine)
    {
        var clock = new Clock();
        var waits = new Waits(clock);
        var running = routine(waits);
        while (!running.IsCompleted)
        {
            clock.Advance(LongTime);
            waits.Run();
        }

        running.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Run"/>
    public void RunManaged(Func<Waits, Task> routine) => routine(_managedWaits).Forget();

    public void PauseManaged() => _isPaused = true;

    public void ResumeManaged() => _isPaused = false;

    /// <summary>
    /// Stops all routines except the managed ones. If a routine calls this, others that are due in the same frame still run until their
    /// next wait.
    /// </summary>
    public void Stop() => _waits = new(_loop.Clock);

    /// <summary>Stops all routines.</summary>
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
