namespace Coppermere.Loop;

/// <summary>Routines that can be halted and ended together, whatever the rest of the game does. They wait by its own time.</summary>
public sealed class TaskRunner
{
    private readonly Clock _clock = new();
    private Waits _waits;

    public TaskRunner()
    {
        _waits = new(_clock);
        Step().Forget();
    }

    public static TaskRunner Instance => GameLoop.Current.The<TaskRunner>();

    public bool IsPaused { get; set; }

    /// <param name="routine">Runs at once up to its first wait. It may use no other waits than those that it gets.</param>
    public void Run(Func<Waits, Task> routine) => routine(_waits).Forget();

    /// <summary>No routine goes on.</summary>
    public void Stop() => _waits = new(_clock);

    private async Task Step()
    {
        var loop = GameLoop.Current;
        while (true)
        {
            await loop.Waits.NextFrame();
            if (IsPaused) continue;
            _clock.Advance(loop.Clock.Delta);
            _waits.Run();
        }
    }
}
