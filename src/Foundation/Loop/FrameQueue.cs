namespace Coppermere.Loop;

/// <summary>
/// Synchronization context of the game thread. Work from other threads runs at the start of the next frame. When an
/// awaited task ends on the game thread, the awaiting code continues at once, inside the call that ended the task.
/// </summary>
public sealed class FrameQueue : SynchronizationContext
{
    private readonly int _thread = Environment.CurrentManagedThreadId;
    private readonly Lock _lock = new();
    private List<(SendOrPostCallback Work, object? State)> _posted = [];
    private List<(SendOrPostCallback Work, object? State)> _running = [];

    public bool IsGameThread => Environment.CurrentManagedThreadId == _thread;

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (_lock) _posted.Add((d, state));
    }

    public void Post(Action work) => Post(static state => ((Action)state!)(), work);

    public override void Send(SendOrPostCallback d, object? state)
    {
        if (!IsGameThread) throw new NotSupportedException("The game's thread can't be waited for; post the work instead.");
        d(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    internal void Run()
    {
        lock (_lock)
        {
            if (_posted.Count == 0) return;
            (_posted, _running) = (_running, _posted);
        }
        foreach (var (work, state) in _running)
        {
            try
            {
                work(state);
            }
            catch (Exception error)
            {
                Background.Report(error, "work posted to the frame loop");
            }
        }
        _running.Clear();
    }
}
