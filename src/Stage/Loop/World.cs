namespace Coppermere.Stage;

/// <summary>Everything that lives on the stage, and the one place that says in which order a frame happens.</summary>
public sealed class World : IDisposable
{
    [ThreadStatic]
    private static World? _current;

    private static World? _main;

    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private readonly World? _worldBefore = _current;
    private readonly List<Thing> _leaving = [];
    private readonly Dictionary<Type, object> _singles = [];

    /// <summary>Belongs to the thread that made it: that thread becomes the one on which the game runs.</summary>
    public World()
    {
        Waits = new(Clock);
        Sounds = new(Clock);
        Scenes = new(this);
        Drawing = new(this);
        Touch = new(this);
        App.Paused += () => Input.ReportUp(Input.Pointer); // a hand that lets go meanwhile is not heard
        SynchronizationContext.SetSynchronizationContext(FrameQueue);
        _current = this;
        Interlocked.CompareExchange(ref _main, this, null);
    }

    /// <summary>The world of this thread, for the doors that have no thing at hand.</summary>
    public static World Current => _current ?? throw new InvalidOperationException("No world lives on this thread.");

    /// <summary>The world that the player sees: the first one, for as long as it lives. Other threads post their work to its queue.</summary>
    public static World Main => _main ?? throw new InvalidOperationException("No world lives.");

    public Clock Clock { get; } = new();

    public Waits Waits { get; }

    public FrameQueue FrameQueue { get; } = new();

    public Scenes Scenes { get; }

    public Input Input { get; } = new();

    public Touch Touch { get; }

    public Motions Motions { get; } = new();

    public Sounds Sounds { get; }

    public Pictures Pictures { get; } = new();

    /// <summary>What happens to the game as a whole.</summary>
    public AppEvents App { get; } = new();

    /// <summary>Everything that can be made by name.</summary>
    public Templates Templates { get; } = new();

    /// <summary>The picture of the world as it stands after a step. Who has no screen never asks for it.</summary>
    public Drawing Drawing { get; }

    internal TraitHooks Hooks { get; } = new();

    internal Layout Layout { get; } = new();

    /// <summary>The only T of this world, made when first asked for. Static doors keep here what is behind them.</summary>
    public T The<T>() where T : class, new()
    {
        if (_singles.TryGetValue(typeof(T), out var single)) return (T)single;
        var made = new T();
        _singles.Add(typeof(T), made);
        return made;
    }

    /// <summary>One frame. The backend shows the picture after it; a headless caller just goes on.</summary>
    public void Step(float seconds = Clock.Step)
    {
        Clock.Advance(seconds);
        Input.BeginFrame();
        Touch.Run();
        FrameQueue.Run();
        Hooks.StartAndUpdate();
        Waits.Run();
        Motions.Step();
        Hooks.Animate();
        Sounds.Step();
        Hooks.LateUpdate();
        Layout.Settle();
        DestroyLeaving();
    }

    public void Dispose()
    {
        Scenes.CloseAll();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        _current = _worldBefore;
        Interlocked.CompareExchange(ref _main, null, this);
    }

    internal void DestroyLater(Thing thing) => _leaving.Add(thing);

    private void DestroyLeaving()
    {
        for (var i = 0; i < _leaving.Count; i++) _leaving[i].DestroyNow();
        _leaving.Clear();
    }
}
