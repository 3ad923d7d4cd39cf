using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Passes mouse, keyboard and touch input of the window on to the game. Moves and presses come from events: checking the state
/// once per frame would miss short taps and fast movements.
/// </summary>
internal sealed class WindowInput
{
    private const float StepOfWheel = 120;

    private static readonly Dictionary<Keys, Key> KnownKeys = Enum.GetValues<Key>()
        .Where(key => Enum.TryParse<Keys>(key.ToString(), out _))
        .ToDictionary(key => Enum.Parse<Keys>(key.ToString()))
        .Concat([new(Keys.OemComma, Key.Comma), new(Keys.OemOpenBrackets, Key.LeftBracket), new(Keys.OemCloseBrackets, Key.RightBracket)])
        .ToDictionary();

    private readonly HashSet<Keys> _held = [];
    private MouseState _mouse;
    private CanvasFit _fit;

    public WindowInput(GameWindow window)
    {
        window.KeyDown += (_, pressed) => ReportKeyDown(pressed.Key);
        window.KeyUp += (_, released) => ReportKeyUp(released.Key);
        window.TextInput += (_, typed) => Listener.ReportTyped(typed.Character);
        Sdl.WatchEvents((x, y) => Listener.ReportMove(_fit.ToWorld(x, y)), ReportButton, ReportFinger, () => WindowHasChanged = true);
    }

    /// <summary>Raised by F11 and by Alt+Enter. The game doesn't receive these keys.</summary>
    public event Action? FullScreenRequested;

    /// <summary>The game's input, which receives the events.</summary>
    public Input Listener { get; set; } = new();

    /// <summary>The window was uncovered, moved or resized, so its contents may be lost. Reset it after drawing everything.</summary>
    public bool WindowHasChanged { get; set; }

    public void Report(CanvasFit fit)
    {
        _fit = fit;
        var mouse = Mouse.GetState();
        if (mouse.ScrollWheelValue != _mouse.ScrollWheelValue)
            Listener.ReportWheel((mouse.ScrollWheelValue - _mouse.ScrollWheelValue) / StepOfWheel);
        _mouse = mouse;
    }

    // The window calls this again and again while a key is held.
    private void ReportKeyDown(Keys key)
    {
        var isNew = _held.Add(key);
        if (key != Keys.F11 && (key != Keys.Enter || !(_held.Contains(Keys.LeftAlt) || _held.Contains(Keys.RightAlt))))
            Listener.ReportKeyDown(KnownKeys.GetValueOrDefault(key));
        else if (isNew && !Listener.PointerIsDown) FullScreenRequested?.Invoke(); // not during a drag, which a new window size would disturb
    }

    private void ReportKeyUp(Keys key)
    {
        _held.Remove(key);
        Listener.ReportKeyUp(KnownKeys.GetValueOrDefault(key));
    }

    // Doesn't move the pointer: for the first finger, the system itself also sends mouse events.
    private void ReportFinger(Finger finger) =>
        Listener.ReportFinger(finger with { Point = _fit.ToWorld((int)(finger.Point.X * _fit.ScreenWidth), (int)(finger.Point.Y * _fit.ScreenHeight)) });

    private void ReportButton(int button, bool isDown, int x, int y)
    {
        switch (button, isDown)
        {
            case (Sdl.LeftButton, true):
                Listener.ReportDown(_fit.ToWorld(x, y));
                break;
            case (Sdl.LeftButton, false):
                Listener.ReportUp(_fit.ToWorld(x, y));
                break;
            case (Sdl.RightButton, true):
                Listener.ReportKeyDown(Key.RightButton);
                break;
            case (Sdl.RightButton, false):
                Listener.ReportKeyUp(Key.RightButton);
                break;
        }
    }
}
