using Tarnwick;

namespace Coppermere.OldToolkit;

/// <summary>The player's screen, as the device tells it. Whoever knows better can say so.</summary>
public sealed class PlayerScreen
{
    /// <summary>0 if nobody knows.</summary>
    public float DotsPerInch { get => field > 0 || Window == default ? field : NativeInterface.GetScreenDPI(); set; }

    /// <summary>Of the window.</summary>
    public int PixelWidth { get => field > 0 ? field : (int)(Window.X > 0 ? Window.X : Canvas.Width); set; }

    /// <inheritdoc cref="PixelWidth"/>
    public int PixelHeight { get => field > 0 ? field : (int)(Window.Y > 0 ? Window.Y : Canvas.Height); set; }

    /// <summary>Takes a picture in that size: RGBA bytes, multiplied by their opacity, top row first. Without a graphics card nobody does.</summary>
    public Func<int, int, byte[]>? Capture { get; set; }

    private static Vector2 Window => NativeInterface.GetContentSize(); // nothing where there is none
}
