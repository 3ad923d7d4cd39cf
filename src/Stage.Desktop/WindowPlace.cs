using Coppermere.Storage;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

internal enum WindowState { Free, Maximized, FullScreen }

/// <summary>Remembers the position, size and state of the window.</summary>
internal sealed class WindowPlace(Preferences preferences)
{
    private const string Key = "WINDOW_PLACE_KEY";
    private const string StateKey = "WINDOW_SHAPE_KEY";
    private const string PreviousStateKey = "WINDOW_FORMER_SHAPE_KEY";
    private const int MinVisible = 100; // how much of the window must be visible, in pixels
    private const int MaxExcess = 100; // pixels by which a window may be larger than its screen
    private const float ShareOfScreen = 0.86f; // height of a new window as a share of the screen; leaves room for the taskbar and the title

    public WindowState State
    {
        get => (WindowState)preferences.GetInt(StateKey);
        set
        {
            preferences.SetInt(StateKey, (int)value);
            if (value != WindowState.FullScreen) preferences.SetInt(PreviousStateKey, (int)value);
            preferences.Save();
        }
    }

    /// <summary>State before full screen, to which the window returns. Also kept for the next start.</summary>
    public WindowState PreviousState => (WindowState)preferences.GetInt(PreviousStateKey);

    /// <summary>Returns the position and size that the window has when it doesn't fill the screen.</summary>
    public Rectangle Read()
    {
        var numbers = preferences.GetString(Key).Split(' ');
        if (numbers.Length == 4 && numbers.All(number => int.TryParse(number, out _)))
        {
            var place = Array.ConvertAll(numbers, int.Parse);
            var read = new Rectangle(place[0], place[1], place[2], place[3]);
            if (CanBeUsed(read, Sdl.Screens())) return read;
        }
        var screen = GraphicsAdapter.DefaultAdapter.CurrentDisplayMode;
        var zoom = new CanvasFit(screen.Width, (int)(screen.Height * ShareOfScreen)).Zoom;
        var (width, height) = ((int)(CanvasFit.Width * zoom), (int)(CanvasFit.Height * zoom));
        return new((screen.Width - width) / 2, (screen.Height - height) / 2, width, height);
    }

    public void Write(GameWindow window)
    {
        State = Sdl.GetWindowState(window.Handle);
        var place = new Rectangle(Sdl.PositionToRequest(window), window.ClientBounds.Size);
        if (State == WindowState.Free && CanBeUsed(place, Sdl.Screens())) // a minimized window may have no valid position, which isn't stored
            preferences.SetString(Key, $"{place.X} {place.Y} {place.Width} {place.Height}");
    }

    /// <summary>Whether a window at this place fits on one of the screens, and enough of it is visible to drag it.</summary>
    internal static bool CanBeUsed(Rectangle place, IEnumerable<Rectangle> screens) => screens.Any(screen =>
        place.Width <= screen.Width + MaxExcess && place.Height <= screen.Height + MaxExcess && place.Top >= screen.Top
        && Rectangle.Intersect(screen, place) is { Width: >= MinVisible, Height: >= MinVisible });
}
