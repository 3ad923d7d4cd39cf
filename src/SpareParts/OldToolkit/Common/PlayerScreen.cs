using Tarnwick;

namespace Coppermere.OldToolkit;

/// <summary>Resolution of the player's screen, as reported by the device. Values that are set replace the reported ones.</summary>
public sealed class PlayerScreen
{
    /// <summary>0 if unknown.</summary>
    public float DotsPerInch { get => field > 0 || Window == default ? field : NativeInterface.GetScreenDPI(); set; }

    /// <summary>Width of the window in pixels.</summary>
    public int PixelWidth { get => field > 0 ? field : (int)(Window.X > 0 ? Window.X : Canvas.Width); set; }

    /// <summary>Height of the window in pixels.</summary>
    public int PixelHeight { get => field > 0 ? field : (int)(Window.Y > 0 ? Window.Y : Canvas.Height); set; }

    /// <summary>Takes a screenshot of a given width and height: RGBA bytes, premultiplied by alpha, top row first. Null without a graphics card.</summary>
    public Func<int, int, byte[]>? Capture { get; set; }

    private static Vector2 Window => NativeInterface.GetContentSize(); // size of the window in pixels; zero without a window
}
