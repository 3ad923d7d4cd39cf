using System.Numerics;
using VelModule.TWSound;

namespace Coppermere.Stage;

/// <summary>Everything that lives on the stage, and the one place that says in which order a frame happens.</summary>
public sealed class World : GameLoop
{
    /// <summary>Of most displays, a second: a picture for each step.</summary>
    public const int UsualFrameRate = 60;

    private readonly List<Thing> _leaving = [];

    public World()
    {
        Sounds = new(Clock);
        Scenes = new(this);
        Drawing = new(this);
        Touch = new(this);
        App.Paused += () => Input.ReportUp(Input.Pointer); // a hand that lets go meanwhile is not heard
    }

    /// <summary>The world of this thread, for the doors that have no thing at hand.</summary>
    public static new World Current => GameLoop.Current as World ?? throw new InvalidOperationException("No world lives on this thread.");

    public Scenes Scenes { get; }

    public Input Input { get; } = new();

    public Touch Touch { get; }

    public Motions Motions { get; } = new();

    public TWSound Sounds { get; }

    public Pictures Pictures { get; } = new();

    /// <summary>Looks of letters by name.</summary>
    public Dictionary<string, TextStyle> TextStyles { get; } = [];

    /// <summary>Everything that can be made by name.</summary>
    public Templates Templates { get; } = new();

    /// <summary>How much of the world is seen around its middle, in its units. No less than the canvas, and more in one direction.</summary>
    public Vector2 Screen { get; set; } = new Vector2(Canvas.Width, Canvas.Height) / Picture.PerWorldUnit;

    /// <summary>How fast it lives in the window: 1 as players see it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How many pictures a second the window shows at most. The world lives as fast with fewer.</summary>
    public int TargetFrameRate { get; set; } = UsualFrameRate;

    /// <summary>How many of the window's pixels are drawn, in each direction. Fewer are stretched.</summary>
    public float ResolutionScale { get; set; } = 1;

    /// <summary>Puts a text where other programs can take it from. Without a window there is no such place.</summary>
    public Action<string> Copy { get; set; } = _ => { };

    /// <summary>What was put there last, by whichever program.</summary>
    public Func<string> Paste { get; set; } = () => "";

    /// <summary>Without a window there is none.</summary>
    public FullScreen? FullScreen { get; set; }

    /// <summary>Keeps what is seen now as a PNG file, in a folder that is there. Without a window there is nothing to keep.</summary>
    public Action<string>? SavePicture { get; set; }

    /// <summary>The picture of the world as it stands after a step. Who has no screen never asks for it.</summary>
    public Drawing Drawing { get; }

    internal TraitHooks Hooks { get; } = new();

    internal Layout Layout { get; } = new();

    /// <summary>One frame. The backend shows the picture after it; a headless caller just goes on.</summary>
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
        Layout.Settle();
        DestroyLeaving();
    }

    public override void Dispose()
    {
        Scenes.CloseAll();
        base.Dispose();
    }

    internal void DestroyLater(Thing thing) => _leaving.Add(thing);

    private void DestroyLeaving()
    {
        for (var i = 0; i < _leaving.Count; i++) _leaving[i].DestroyNow();
        _leaving.Clear();
    }
}
