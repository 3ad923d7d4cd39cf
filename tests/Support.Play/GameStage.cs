using Coppermere.Content;
using Coppermere.Storage;

namespace Coppermere.Support;

/// <summary>
/// A stage of its own, without a screen, with all pictures and effects of the game. It runs as fast as it can. An error that was
/// logged fails the test in the end, unless the test takes it.
/// </summary>
public abstract class GameStage : IDisposable
{
    protected static readonly string Content = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly ErrorLog _log = new();
    private readonly Preferences _preferences = Preferences.Current;
    private readonly Resources _resources = Resources.Current;

    protected GameStage()
    {
        World.Pictures.AddFolder(Path.Combine(Content, "pictures"));
        Resources.Current = Resources.InFolder(Content);
        GameParts.Register(World);
    }

    public World World { get; } = new();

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

    /// <summary>The errors so far, which the test expected.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. _log.Errors];
        _log.Errors.Clear();
        return errors;
    }

    public virtual void Dispose()
    {
        World.Dispose();
        _log.Dispose();
        (Preferences.Current, Resources.Current) = (_preferences, _resources);
        GC.SuppressFinalize(this);
        Assert.That(_log.Errors, Is.Empty);
    }
}
