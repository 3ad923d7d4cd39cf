using Coppermere.Content;

namespace Coppermere.Support;

/// <summary>A stage of its own, without a screen, with all pictures and effects of the game. It runs as fast as it can.</summary>
public abstract class GameStage : IDisposable
{
    protected static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly ErrorLog _log = new();
    private readonly Resources _resources;

    protected GameStage()
    {
        World.Pictures.AddFolder(Path.Combine(Content, "pictures"));
        _resources = Resources.Current;
        Resources.Current = Resources.InFolder(Content);
        GameParts.Register(World);
    }

    public World World { get; } = new();

    /// <summary>All that were logged.</summary>
    public IEnumerable<string> Errors => _log.Errors;

    public virtual void Step(int frames = 1)
    {
        for (; frames > 0; frames--) World.Step();
    }

    /// <summary>False if it takes too long.</summary>
    public bool Until(Func<bool> condition, int frameLimit = 3000)
    {
        for (var frame = 0; frame < frameLimit; frame++)
        {
            if (condition()) return true;
            Step();
        }

        return condition();
    }

    public virtual void Dispose()
    {
        World.Dispose();
        _log.Dispose();
        Resources.Current = _resources;
        GC.SuppressFinalize(this);
    }
}
