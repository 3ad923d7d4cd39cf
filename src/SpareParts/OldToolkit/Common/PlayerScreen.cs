namespace Coppermere.OldToolkit;

/// <summary>What whoever opens the window knows of the player's screen.</summary>
public sealed class PlayerScreen
{
    /// <summary>0 if nobody knows.</summary>
    public float DotsPerInch { get; set; }

    /// <summary>Of the window.</summary>
    public int PixelWidth { get; set; } = (int)Canvas.Width;

    /// <inheritdoc cref="PixelWidth"/>
    public int PixelHeight { get; set; } = (int)Canvas.Height;

    /// <summary>Takes a picture in that size: RGBA bytes, multiplied by their opacity, top row first. Without a graphics card nobody does.</summary>
    public Func<int, int, byte[]>? Capture { get; set; }
}
