namespace Coppermere.Stage;

/// <summary>Everything that lives on the stage, and the one place that says in which order a frame happens.</summary>
public sealed class World : IDisposable
{
    [ThreadStatic]
    private static World? _current;

    private readonly SynchronizationContext? _contextBefore = SynchronizationContext.Current;
    private readonly World? _worldBefore = _current;
    private readonly List<Thing> _leaving = [];

    /// <summary>Belongs to the thread that made it: that thread becomes the one on which the game runs.</summary>
    public World()
    {
        Waits = new(Clock);
        Scenes = new(this);
        Drawing = new(this);
        SynchronizationContext.SetSynchronizationContext(FrameQueue);
        _current = this;
    }

    /// <summary>The world of this thread, for the doors that have no thing at hand.</summary>
    public static World Current => _current ?? throw new InvalidOperationException("No world lives on this thread.");

    public static bool Exists => _current is not null;

    public Clock Clock { get; } = new();

    public Waits Waits { get; }

    public FrameQueue FrameQueue { get; } = new();

    public Scenes Scenes { get; }

    public Input Input { get; } = new();

    /// <summary>Everything that can be made by name.</summary>
    public Templates Templates { get; } = new();

    /// <summary>The picture of the world as it stands after a step. Who has no screen never asks for it.</summary>
    public Drawing Drawing { get; }

    internal TraitHooks Hooks { get; } = new();

    /// <summary>One frame. The backend shows the picture after it; a headless caller just goes on.</summary>
    public void Step(float seconds = Clock.Step)
    {
        Clock.Advance(seconds);
        Input.BeginFrame();
        FrameQueue.Run();
        Hooks.StartAndUpdate();
        Waits.Run();
        Hooks.LateUpdate();
        Waits.EndFrame();
        DestroyLeaving();
    }

    public void Dispose()
    {
        Scenes.CloseAll();
        SynchronizationContext.SetSynchronizationContext(_contextBefore);
        _current = _worldBefore;
    }

    internal void DestroyLater(Thing thing) => _leaving.Add(thing);

    private void DestroyLeaving()
    {
        for (var i = 0; i < _leaving.Count; i++) _leaving[i].DestroyNow();
        _leaving.Clear();
    }
}
