using Coppermere.Content;
using Coppermere.Storage;

namespace Coppermere.Support;

/// <summary>
/// A stage without a window, with all pictures of the game, simulated input and a new player. It runs as fast as possible. Disposing it
/// fails the test if errors were logged that the test hasn't taken.
/// </summary>
public class GameStage : ISoundDevice, IDisposable
{
    private readonly ErrorLog _log = new();
    private readonly Preferences _preferences = Preferences.Current;
    private readonly Resources _resources = Resources.Current;

    public GameStage()
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        World.Pictures.AddFolder(Path.Combine(content, "pictures"));
        World.Sounds.Device = this;
        (Preferences.Current, Resources.Current) = (new(), Resources.InFolder(content));
    }

    public World World { get; } = new();

    /// <summary>Names of all sounds played so far.</summary>
    public List<string> PlayedSounds { get; } = [];

    public virtual void Step(int frames = 1)
    {
        for (; frames > 0; frames--) World.Step();
    }

    /// <summary>Steps until the condition is met. Returns false on a timeout.</summary>
    public bool Until(Func<bool> condition, int frameLimit = 3000)
    {
        for (var frame = 0; frame < frameLimit; frame++)
        {
            if (condition()) return true;
            Step();
        }

        return condition();
    }

    /// <summary>Clicks the visible thing with this name.</summary>
    public void Click(string name) => Click(Find(thing => thing.Name == name) ?? throw new ArgumentException($"{name} is not visible."));

    /// <summary>Clicks the button with this label. If the button is guarded, waits until it accepts clicks.</summary>
    public void Press(string text)
    {
        var button = Find(thing => thing.Find<Button>() is not null && thing.FindAllBelow<Label>().Any(label => label.Text == text))
            ?? throw new ArgumentException($"No button has the label \"{text}\".");
        if (button.Find<Button>()!.IsGuarded) Step(Clock.Rate);
        Click(button);
    }

    /// <summary>Clicks a thing as soon as it has a size: some grow from nothing.</summary>
    public void Click(Thing thing)
    {
        Until(() => thing.WorldScale != Vector2.Zero);
        Click(thing.WorldPosition);
    }

    public void Click(Vector2 worldPosition)
    {
        World.Input.ReportDown(worldPosition);
        World.Input.ReportUp(worldPosition);
        World.Step();
        World.Step();
    }

    /// <summary>Waits for half a second, then clicks outside the popup.</summary>
    public void ClickOutsidePopup()
    {
        Step(Clock.Rate / 2);
        Click(new Vector2(3, 6.2f));
    }

    public void PressEscape() => Press(Key.Escape);

    public void Press(Key key, params IReadOnlyList<Key> held)
    {
        foreach (var other in held) World.Input.ReportKeyDown(other);
        World.Input.ReportKeyDown(key);
        World.Input.ReportKeyUp(key);
        Step(2);
        foreach (var other in held) World.Input.ReportKeyUp(other);
        if (held.Count > 0) Step();
    }

    /// <summary>Replaces the text of the focused field.</summary>
    public void Write(string text)
    {
        Press(Key.A, Key.LeftControl);
        foreach (var letter in text) World.Input.ReportTyped(letter);
        Step(2);
    }

    /// <summary>Measures the bytes allocated in one second without input.</summary>
    public long MeasureBytesAtRest()
    {
        var painter = new Painter();
        Run(3 * Clock.Rate);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(Clock.Rate);
        return GC.GetAllocatedBytesForCurrentThread() - before;

        void Run(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                Step();
                World.Drawing.Paint(painter);
            }
        }
    }

    /// <summary>Returns the errors logged so far, and clears them because the test expected them.</summary>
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

    IPlayingSound? ISoundDevice.Play(string name, float volume, bool loops)
    {
        PlayedSounds.Add(name);
        return null;
    }

    private Thing? Find(Func<Thing, bool> matches)
    {
        return In(World.Scenes.Persistent.Root) ?? In(World.Scenes.Active.Root); // searches the persistent scene first: its popups are in front

        Thing? In(Thing thing) => !thing.IsLive ? null
            : matches(thing) ? thing
            : thing.Children.Select(In).FirstOrDefault(found => found is not null);
    }
}
