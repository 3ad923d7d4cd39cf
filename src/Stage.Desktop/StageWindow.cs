using System.Diagnostics;
using System.Runtime.InteropServices;
using Coppermere.Storage;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace Coppermere.Stage.Desktop;

/// <summary>The window in which a world is shown and played.</summary>
public sealed class StageWindow : Game
{
    /// <summary>Begins the log line that tells how long the player has waited.</summary>
    public const string FirstPicture = "First picture";

    private const int WhileMinimized = 50; // milliseconds
    private const int LongestFrame = 30; // seconds
    private const int AfterChange = 3; // whole pictures: the card may hear of a new size only after the first, and forgets that one
    private const int MostForShape = 200; // milliseconds until a window that fills the screen tells its size

    private static readonly Microsoft.Xna.Framework.Color Backdrop = new(0x2B, 0x5F, 0x7D); // the evening sky behind the canvas

    private readonly GraphicsDeviceManager _graphics;
    private readonly Preferences _preferences;
    private readonly WindowPlace _place;
    private readonly Point _corner;
    private readonly Painter _painter = new();
    private readonly Pace _pace = new();
    private Action<World>? _open;
    private World? _world;
    private WindowInput? _input;
    private KeptPicture? _picture;
    private volatile bool _mustEnd; // the machine is being shut down
    private DateTime _lastUpdate = DateTime.UtcNow;
    private float _owedPictures;
    private int _wholePictures; // that are still to come
    private bool _hasShown;
    private Stopwatch? _newShape; // since the player has asked for it, and nothing is drawn in it yet

    /// <param name="preferences">The window keeps its place there.</param>
    /// <param name="open">Puts the first things into the world.</param>
    public StageWindow(string title, Preferences preferences, Action<World> open)
    {
        LibraryMemory.ReturnLargeBlocks();
        _preferences = preferences;
        _place = new(preferences);
        _open = open;
        IsFixedTimeStep = false; // the stage has its own steps; the display sets the pace of the pictures
        InactiveSleepTime = TimeSpan.Zero; // a window in the background still moves as smoothly
        IsMouseVisible = true;
        Window.Title = Title = title;
        Window.AllowUserResizing = true;
        var place = _place.Read();
        _graphics = new(this)
        {
            PreferredBackBufferWidth = place.Width,
            PreferredBackBufferHeight = place.Height,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8,
            GraphicsProfile = GraphicsProfile.HiDef,
            SynchronizeWithVerticalRetrace = true,
        };
        _graphics.PreparingDeviceSettings += KeptPicture.KeepWindow;
        _corner = place.Location;
    }

    /// <summary>The whole screen, in pixels.</summary>
    public static System.Numerics.Vector2 ScreenSize =>
        new(GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Width, GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Height);

    /// <summary>What the window shows, in pixels.</summary>
    public static System.Numerics.Vector2 ContentSize { get; private set; }

    /// <summary>Dots an inch; 0 where the system doesn't know.</summary>
    public static float ScreenDensity => Sdl.Density;

    /// <summary>Stands above it while the player is there.</summary>
    public string Title { get; set; }

    /// <summary>Asked again and again: whether the player wants to see the window, wherever it is.</summary>
    public Func<bool> IsCalled { get; init; } = () => false;

    // Stretching a small picture costs more than going on with the one in the window.
    private CanvasFit PictureFit => _picture is { StaysInWindow: true } ? Fit : Fit.Scale(_world?.ResolutionScale ?? 1);

    private bool FillsScreen => Sdl.ShapeOf(Window.Handle) == WindowShape.Full;

    private CanvasFit Fit => new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);

    /// <summary>Lasts until the player closes the window.</summary>
    /// <returns>The exit code for the process.</returns>
    public int Play()
    {
        if (!Sdl.HasScreen) return BadLuck.Tell(Sdl.MissingLibrary is { } library
            ? $"{Window.Title} can't use the screen without {library}. Please install this library."
            : $"{Window.Title} needs a screen, and there is none.");
        using var shutdown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => signal.Cancel = _mustEnd = true);
        Sdl.OutliveScreenErrors();
        try
        {
            Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            return BadLuck.Tell(Sdl.MissingGraphics is { } library
                ? $"{Window.Title} can't draw without {library}. Please install this library."
                : $"{Window.Title} can't draw on this machine. Please install the newest driver of its graphics card.");
        }
    }

    /// <summary>From the next frame on, another world takes the place of this one.</summary>
    /// <param name="open">Puts the first things into it.</param>
    public void Show(Action<World> open) => _open = open;

    protected override void LoadContent()
    {
        Window.Position = _corner; // the first frame size moves it
        GraphicsDevice.Clear(Backdrop);
        GraphicsDevice.Present(); // only then the card knows the window's size: the first picture would be cut off
        _picture = new(GraphicsDevice, Backdrop);
        _input = new(Window);
        _input.FullScreenAsked += () => FillScreen(!FillsScreen);
        if (_place.Shape != WindowShape.Free) Sdl.SetShape(Window.Handle, _place.Shape);
        OpenWorld();
    }

    protected override void Update(GameTime gameTime)
    {
        if (_mustEnd) Exit();
        if (_open is not null) OpenWorld();
        if (_world is null) return;
        if (IsCalled()) Sdl.BringToFront(Window.Handle);
        if (Sdl.IsMinimized(Window.Handle))
        {
            if (!_world.App.IsPaused) PutAside(_world);
            if (_world.App.Reminders.Take(DateTime.Now) is { } words) CallPlayer(words);
            Rest(WhileMinimized);
            return;
        }
        if (Window.Title != Title) Window.Title = Title; // also when a call has brought the player back
        if (HasSlept()) PutAside(_world);
        _world.App.Resume();
        _input?.Report(Fit);
        if (TakesShape(_world)) return;
        var steps = _pace.StepsFor(gameTime.ElapsedGameTime.TotalSeconds, _world.TimeScale);
        if (steps == 0)
        {
            Rest(_pace.MillisecondsToNext);
            return;
        }

        (_world.Screen, _world.App.IsInFront) = (Fit.Seen, IsActive);
        ContentSize = new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        _owedPictures += steps * (float)_world.TargetFrameRate / World.UsualFrameRate;
        for (; steps > 0; steps--) _world.Step();
        _preferences.Flush();
        if (_world.App.IsQuitting) Exit();
        if (_owedPictures < 1)
        {
            SuppressDraw();
            return;
        }

        _owedPictures %= 1;
        _world.Clock.Pictures++;
        Paint(_world);
    }

    // The next step may take long, as while a level is loaded: the last picture fills the window before it.
    private bool TakesShape(World world)
    {
        if (_newShape is null) return false;
        var size = new System.Numerics.Vector2(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        if (size == ContentSize && _newShape.ElapsedMilliseconds < MostForShape)
        {
            Rest(1);
            return true;
        }
        _newShape = null;
        (ContentSize, world.Screen) = (size, Fit.Seen);
        Paint(world);
        return true;
    }

    // A picture that hasn't changed is there already.
    private void Paint(World world)
    {
        if (_picture is null || _input is null) return;
        _picture.Preload(world.Pictures, PictureFit);
        _painter.PixelsPerUnit = PictureFit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        if (_input.WindowHasChanged) _wholePictures = AfterChange;
        _input.WindowHasChanged = false;
        if (_wholePictures > 0) _picture.Forget();
        _wholePictures = Math.Max(0, _wholePictures - 1);
        if (!_picture.HasChanged(_painter, PictureFit)) SuppressDraw();
    }

    protected override void Draw(GameTime gameTime)
    {
        _picture?.Draw(_painter, PictureFit);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        if (_hasShown) return;
        _hasShown = true;
        Debugger.Info($"{FirstPicture} after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s");
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        args.Cancel = !_mustEnd && _world is { App: { IsQuitting: false } app } && !app.MayClose();
        if (args.Cancel) return;
        _world?.App.Quit();
        _place.Write(Window);
        Flush();
        _world?.Dispose();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        _picture?.Dispose();
        _graphics.Dispose();
        base.Dispose(disposing);
    }

    private void OpenWorld()
    {
        var open = _open;
        _open = null;
        _world?.Dispose();
        _world = new() { Copy = Sdl.Copy, Paste = Sdl.Paste, SavePicture = SavePicture, FullScreen = new(() => FillsScreen, FillScreen) };
        if (_input is not null) _input.Listener = _world.Input;
        open?.Invoke(_world);
    }

    private void SavePicture(string file)
    {
        if (_world is null) return;
        using var renderer = new QuadRenderer(GraphicsDevice);
        var size = GraphicsDevice.PresentationParameters;
        new Snapshot(GraphicsDevice, renderer).Save(_world, file, size.BackBufferWidth, size.BackBufferHeight, Backdrop);
    }

    private void FillScreen(bool isWished)
    {
        if (isWished == FillsScreen) return;
        if (isWished) _place.Write(Window); // whoever closes it in full screen finds it there again
        Sdl.SetShape(Window.Handle, isWished ? WindowShape.Full : _place.FormerShape);
        _place.Shape = Sdl.ShapeOf(Window.Handle); // a machine that is switched off closes nothing
        _newShape = Stopwatch.StartNew();
    }

    // All that is seen of the window is its title.
    private void CallPlayer(string words)
    {
        Window.Title = words;
        Sdl.CallFor(Window.Handle);
    }

    // Nothing has changed: the display keeps the picture that it has.
    private void Rest(int milliseconds)
    {
        SuppressDraw();
        Thread.Sleep(milliseconds);
    }

    // No window hears that the machine falls asleep. When it wakes up, the time has passed.
    private bool HasSlept()
    {
        var before = _lastUpdate;
        _lastUpdate = DateTime.UtcNow;
        return (_lastUpdate - before).TotalSeconds > LongestFrame;
    }

    private void PutAside(World world)
    {
        world.App.Pause();
        Flush();
    }

    private void Flush()
    {
        _preferences.Save();
        _preferences.Flush(isLast: true);
    }
}
