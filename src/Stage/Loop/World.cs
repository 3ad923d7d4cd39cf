using System.Numerics;
using VelModule.TWSound;

namespace Coppermere.Stage;

/// <summary>Everything that the game's window shows and plays: scenes, pictures, sounds and input. Defines the order of the steps within a frame.</summary>
public sealed class World : GameLoop
{
    /// <summary>Refresh rate of most displays, and of the game itself, in frames per second.</summary>
    public const int UsualFrameRate = 60;

    private readonly List<Thing> _toDestroy = [];

    public World()
    {
        Sounds = new(Clock);
        Scenes = new(this);
        Drawing = new(this);
        Touch = new(this);
        App.Paused += () => Input.ReportUp(Input.Pointer); // releases a held mouse button, because no release is reported while the app is paused
    }

    /// <summary>The current thread's world, for code that has no thing to get it from.</summary>
    public static new World Current => GameLoop.Current as World ?? throw new InvalidOperationException("This thread has no world.");

    public Scenes Scenes { get; }

    public Input Input { get; } = new();

    public Touch Touch { get; }

    public Motions Motions { get; } = new();

    public TWSound Sounds { get; }

    public Pictures Pictures { get; } = new();

    public Dictionary<string, TextStyle> TextStyles { get; } = [];

    public Templates Templates { get; } = new();

    /// <summary>Visible size in world units. At least as large as the canvas, and larger in one direction.</summary>
    public Vector2 Screen { get; set; } = new Vector2(Canvas.Width, Canvas.Height) / Picture.PerWorldUnit;

    /// <summary>Game speed in the window; 1 is normal.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Upper limit for frames drawn per second. Does not change the game's speed.</summary>
    public int TargetFrameRate { get; set; } = UsualFrameRate;

    /// <summary>Resolution of the game in each direction, as a share of the window's. Frames of a lower resolution are stretched to the window.</summary>
    public float ResolutionScale { get; set; } = 1;

    /// <summary>Copies text to the clipboard. Does nothing without a window.</summary>
    public Action<string> Copy { get; set; } = _ => { };

    /// <summary>Returns the text on the clipboard; empty without a window.</summary>
    public Func<string> Paste { get; set; } = () => "";

    /// <summary>Switches between full screen and a normal window. Null without a window.</summary>
    public FullScreen? FullScreen { get; set; }

    /// <summary>Saves the current frame as a PNG file in an existing folder. Null without a window.</summary>
    public Action<string>? SavePicture { get; set; }

    public Drawing Drawing { get; }

    internal TraitHooks Hooks { get; } = new();

    internal Layout Layout { get; } = new();

    /// <summary>Runs one frame. Drawing the result is up to the caller.</summary>
    public override void Step(float seconds = Clock.Step)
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
        Layout.UpdateAll();
        DestroyPending();
    }

    public override void Dispose()
    {
        Scenes.CloseAll();
        base.Dispose();
    }

    internal void DestroyLater(Thing thing) => _toDestroy.Add(thing);

    private void DestroyPending()
    {
        for (var i = 0; i < _toDestroy.Count; i++) _toDestroy[i].DestroyNow();
        _toDestroy.Clear();
    }
}
