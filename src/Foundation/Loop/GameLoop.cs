namespace Coppermere.Loop;

/// <summary>
/// The beat to which a game lives: its clock, what waits for a moment, what other threads bring, and the single things that
/// belong to it. What needs no picture needs nothing else; a stage adds the rest of the frame.
/// </summary>
public class GameLoop : IDisposable
{
    [ThreadStatic]
    private static GameLoop? _current;

    private static GameLoop? _main;

    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private readonly GameLoop? _loopBefore = _current;
    private readonly Dictionary<Type, object> _singles = [];

    /// <summary>Belongs to the thread that made it: that thread becomes the one on which the game runs.</summary>
    public GameLoop()
    {
        Waits = new(Clock);
        Enter();
        Interlocked.CompareExchange(ref _main, this, null);
    }

    /// <summary>The loop of this thread, for the doors that have nothing else at hand.</summary>
    public static GameLoop Current => _current ?? throw new InvalidOperationException("No game lives on this thread.");

    /// <summary>A game lives on this thread.</summary>
    public static bool IsHere => _current is not null;

    /// <summary>That of the player: the first one, for as long as it lives. Other threads post their work to its queue.</summary>
    public static GameLoop Main => _main ?? throw new InvalidOperationException("No game lives.");

    public Clock Clock { get; } = new();

    public Waits Waits { get; }

    public FrameQueue FrameQueue { get; } = new();

    /// <summary>What happens to the game as a whole.</summary>
    public AppEvents App { get; } = new();

    /// <summary>The only T of this game, made when first asked for. Static doors keep here what is behind them.</summary>
    public T The<T>() where T : class, new()
    {
        if (_singles.TryGetValue(typeof(T), out var single)) return (T)single;
        var made = new T();
        _singles.Add(typeof(T), made);
        return made;
    }

    /// <summary>From now on this one is the current. Where several live on one thread, they take turns.</summary>
    public void Enter()
    {
        SynchronizationContext.SetSynchronizationContext(FrameQueue);
        _current = this;
    }

    /// <summary>One frame.</summary>
    public virtual void Step(float seconds = Clock.Step)
    {
        Clock.Advance(seconds);
        FrameQueue.Run();
        Waits.Run();
    }

    public virtual void Dispose()
    {
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        _current = _loopBefore;
        Interlocked.CompareExchange(ref _main, null, this);
        GC.SuppressFinalize(this);
    }
}
