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
    /// <summary>Start of the log line that contains the start-up time.</summary>
    public const string StartupLogPrefix = "First picture";

    private const int MinimizedPause = 50; // milliseconds between updates while the window is minimized
    private const int LongestFrame = 30; // seconds; a longer gap means that the computer was asleep
    private const int RedrawsAfterChange = 3; // frames to draw completely after the window has changed; the first one may still have the old size
    private const int MaxWaitForSize = 200; // milliseconds to wait for the window's new size

    private static readonly Microsoft.Xna.Framework.Color Backdrop = new(0x2B, 0x5F, 0x7D); // evening sky, visible where nothing is drawn

    private readonly GraphicsDeviceManager _graphics;
    private readonly Preferences _preferences;
    private readonly WindowPlace _place;
    private readonly Point _corner;
    private readonly Painter _painter = new();
    private readonly FixedTimestep _pace = new();
    private Action<World>? _open;
    private World? _world;
    private WindowInput? _input;
    private IncrementalRenderer? _renderer;
    private volatile bool _mustEnd; // the computer is shutting down, so the game must end without questions
    private DateTime _lastUpdate = DateTime.UtcNow;
    private float _dueFrames;
    private int _fullRedraws; // frames that must still be drawn completely
    private bool _hasShown;
    private Stopwatch? _sinceSwitch; // time since the player switched full screen on or off; null once the new size has been drawn

    /// <param name="preferences">Stores the window's position and size.</param>
    /// <param name="open">Adds the first things to the world.</param>
    public StageWindow(string title, Preferences preferences, Action<World> open)
    {
        LibraryMemory.ReturnLargeBlocks();
        _preferences = preferences;
        _place = new(preferences);
        _open = open;
        IsFixedTimeStep = false; // the game has its own steps; the display sets the pace of the frames
        InactiveSleepTime = TimeSpan.Zero; // keeps the game smooth while another window is active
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
        _graphics.PreparingDeviceSettings += IncrementalRenderer.PreserveWindowContents;
        _corner = place.Location;
    }

    /// <summary>Size of the whole screen in pixels.</summary>
    public static System.Numerics.Vector2 ScreenSize =>
        new(GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Width, GraphicsAdapter.DefaultAdapter.CurrentDisplayMode.Height);

    /// <summary>Size of the window's contents in pixels.</summary>
    public static System.Numerics.Vector2 ContentSize { get; private set; }

    /// <summary>Dots per inch; 0 if unknown.</summary>
    public static float ScreenDensity => Sdl.Density;

    /// <summary>The window's title, except while it is minimized and shows a reminder.</summary>
    public string Title { get; set; }

    /// <summary>Called in every frame. Returns true to bring the window to the front.</summary>
    public Func<bool> IsFocusRequested { get; init; } = () => false;

    // If the window keeps its last frame, a lower resolution saves nothing: stretching costs more than drawing the changes.
    private CanvasFit PictureFit => _renderer is { WindowKeepsLastFrame: true } ? Fit : Fit.Scale(_world?.ResolutionScale ?? 1);

    private bool IsFullScreen => Sdl.GetWindowState(Window.Handle) == WindowState.FullScreen;

    private CanvasFit Fit => new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);

    /// <summary>Runs until the player closes the window.</summary>
    /// <returns>The exit code for the process.</returns>
    public int Play()
    {
        if (!Sdl.HasScreen) return StartupError.Show(Sdl.MissingLibrary is { } library
            ? $"{Window.Title} can't use the screen without {library}. Please install this library."
            : $"{Window.Title} needs a screen, and there is none.");
        using var shutdown = PosixSignalRegistration.Create(PosixSignal.SIGTERM, signal => signal.Cancel = _mustEnd = true);
        Sdl.IgnoreDisplayErrors();
        try
        {
            Run();
            return 0;
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            return StartupError.Show(Sdl.MissingGraphics is { } library
                ? $"{Window.Title} can't draw without {library}. Please install this library."
                : $"{Window.Title} can't draw on this machine. Please install the newest driver of its graphics card.");
        }
    }

    /// <summary>Replaces the world with a new one in the next frame.</summary>
    /// <param name="open">Adds the first things to the new world.</param>
    public void ReplaceWorld(Action<World> open) => _open = open;

    protected override void LoadContent()
    {
        Window.Position = _corner; // moves the window back: it moved when it got its size
        GraphicsDevice.Clear(Backdrop);
        GraphicsDevice.Present(); // tells the graphics card the window's size; otherwise the first frame would be cut off
        _renderer = new(GraphicsDevice, Backdrop);
        _input = new(Window);
        _input.FullScreenRequested += () => SetFullScreen(!IsFullScreen);
        if (_place.State != WindowState.Free) Sdl.SetWindowState(Window.Handle, _place.State);
        OpenWorld();
    }

    protected override void Update(GameTime gameTime)
    {
        if (_mustEnd) Exit();
        if (_open is not null) OpenWorld();
        if (_world is null) return;
        if (IsFocusRequested()) Sdl.BringToFront(Window.Handle);
        if (Sdl.IsMinimized(Window.Handle))
        {
            if (!_world.App.IsPaused) PauseWorld(_world);
            if (_world.App.Reminders.Take(DateTime.Now) is { } reminder) ShowReminder(reminder);
            WaitWithoutDrawing(MinimizedPause);
            return;
        }
        if (Window.Title != Title) Window.Title = Title; // replaces the reminder that the title showed while the window was minimized
        if (HasSlept()) PauseWorld(_world);
        _world.App.Resume();
        _input?.Report(Fit);
        if (ShowNewSize(_world)) return;
        var steps = _pace.StepsFor(gameTime.ElapsedGameTime.TotalSeconds, _world.TimeScale);
        if (steps == 0)
        {
            WaitWithoutDrawing(_pace.MillisecondsToNext);
            return;
        }

        _world.Screen = Fit.VisibleSize;
        _world.App.HasFocus = IsActive;
        ContentSize = new(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        _dueFrames += steps * (float)_world.TargetFrameRate / World.UsualFrameRate;
        for (; steps > 0; steps--) _world.Step();
        _preferences.Flush();
        if (_world.App.IsQuitting) Exit();
        if (_dueFrames < 1)
        {
            SuppressDraw();
            return;
        }

        _dueFrames %= 1;
        _world.Clock.FramesDrawn++;
        Paint(_world);
    }

    // The next step may take a while, for example when a level is loaded. So the last frame is drawn in the new size first.
    private bool ShowNewSize(World world)
    {
        if (_sinceSwitch is null) return false;
        var size = new System.Numerics.Vector2(GraphicsDevice.PresentationParameters.BackBufferWidth, GraphicsDevice.PresentationParameters.BackBufferHeight);
        if (size == ContentSize && _sinceSwitch.ElapsedMilliseconds < MaxWaitForSize)
        {
            WaitWithoutDrawing(1);
            return true;
        }
        _sinceSwitch = null;
        (ContentSize, world.Screen) = (size, Fit.VisibleSize);
        Paint(world);
        return true;
    }

    // Prepares the world's current state for drawing. If nothing has changed, the window keeps the last frame.
    private void Paint(World world)
    {
        if (_renderer is null || _input is null) return;
        _renderer.Preload(world.Pictures, PictureFit);
        _painter.PixelsPerUnit = PictureFit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        if (_input.WindowHasChanged) _fullRedraws = RedrawsAfterChange;
        _input.WindowHasChanged = false;
        if (_fullRedraws > 0) _renderer.Invalidate();
        _fullRedraws = Math.Max(0, _fullRedraws - 1);
        if (!_renderer.HasChanged(_painter, PictureFit)) SuppressDraw();
    }

    protected override void Draw(GameTime gameTime)
    {
        _renderer?.Draw(_painter, PictureFit);
    }

    protected override void EndDraw()
    {
        base.EndDraw();
        if (_hasShown) return;
        _hasShown = true;
        Debugger.Info($"{StartupLogPrefix} after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s");
    }

    protected override void OnExiting(object sender, ExitingEventArgs args)
    {
        args.Cancel = !_mustEnd && _world is { App: { IsQuitting: false } app } && !app.MayClose();
        if (args.Cancel)
        {
            Sdl.BringToFront(Window.Handle); // a minimized window would hide the question
            return;
        }

        _world?.App.Quit();
        _place.Write(Window);
        Flush();
        _world?.Dispose();
        base.OnExiting(sender, args);
    }

    protected override void Dispose(bool disposing)
    {
        _renderer?.Dispose();
        _graphics.Dispose();
        base.Dispose(disposing);
    }

    private void OpenWorld()
    {
        var open = _open;
        _open = null;
        _world?.Dispose();
        _renderer?.ReleaseTextures();
        _world = new() { Copy = Sdl.Copy, Paste = Sdl.Paste, SavePicture = SavePicture, FullScreen = new(() => IsFullScreen, SetFullScreen) };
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

    private void SetFullScreen(bool isOn)
    {
        if (isOn == IsFullScreen) return;
        if (isOn) _place.Write(Window); // stores the position to which the window returns after full screen, even after the next start
        Sdl.SetWindowState(Window.Handle, isOn ? WindowState.FullScreen : _place.PreviousState);
        _place.State = Sdl.GetWindowState(Window.Handle); // stored at once, in case the computer is switched off
        _sinceSwitch = Stopwatch.StartNew();
    }

    // The reminder becomes the window's title, because a minimized window shows nothing else.
    private void ShowReminder(string reminder)
    {
        Window.Title = reminder;
        Sdl.RequestAttention(Window.Handle);
    }

    // Waits without drawing a frame. The display keeps the last one.
    private void WaitWithoutDrawing(int milliseconds)
    {
        SuppressDraw();
        Thread.Sleep(milliseconds);
    }

    // The game isn't notified when the computer goes to sleep, but the gap between two updates shows it.
    private bool HasSlept()
    {
        var before = _lastUpdate;
        _lastUpdate = DateTime.UtcNow;
        return (_lastUpdate - before).TotalSeconds > LongestFrame;
    }

    private void PauseWorld(World world)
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
