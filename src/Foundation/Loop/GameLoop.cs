namespace Coppermere.Loop;

/// <summary>
/// Main loop of a game, with its clock, waits, singletons, and work from other threads. A
/// game without graphics needs nothing else; a stage adds scenes, pictures, sounds and input.
/// </summary>
public class GameLoop : IDisposable
{
    [ThreadStatic]
    private static GameLoop? _current;

    private static GameLoop? _main;

    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private readonly GameLoop? _loopBefore = _current;
    private readonly Dictionary<Type, object> _singletons = [];

    /// <summary>Makes the calling thread the game thread.</summary>
    public GameLoop()
    {
        Waits = new(Clock);
        Enter();
        Interlocked.CompareExchange(ref _main, this, null);
    }

    /// <summary>The calling thread's loop, for static members that have no other access to it.</summary>
    public static GameLoop Current => _current ?? throw new InvalidOperationException("This thread has no game loop.");

    /// <summary>The calling thread has a game loop.</summary>
    public static bool HasCurrent => _current is not null;

    /// <summary>The player's loop: the first one, until it is disposed. Other threads post their work to its queue.</summary>
    public static GameLoop Main => _main ?? throw new InvalidOperationException("There is no game loop.");

    public Clock Clock { get; } = new();

    public Waits Waits { get; }

    public FrameQueue FrameQueue { get; } = new();

    public AppEvents App { get; } = new();

    /// <summary>Returns the game's only instance of T, which is created on first use. Static classes keep their state here.</summary>
    public T GetSingleton<T>() where T : class, new()
    {
        if (_singletons.TryGetValue(typeof(T), out var singleton)) return (T)singleton;
        var created = new T();
        _singletons.Add(typeof(T), created);
        return created;
    }

    /// <summary>Makes this the thread's current loop. Several loops on one thread take turns.</summary>
    public void Enter()
    {
        SynchronizationContext.SetSynchronizationContext(FrameQueue);
        _current = this;
    }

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
