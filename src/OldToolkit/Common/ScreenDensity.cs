namespace Coppermere.OldToolkit;

/// <summary>What whoever opens the window knows of the player's screen.</summary>
public sealed class ScreenDensity
{
    /// <summary>0 if nobody knows.</summary>
    public float DotsPerInch { get; set; }

    /// <summary>Of the window.</summary>
    public int PixelWidth { get; set; } = (int)Canvas.Width;

    /// <inheritdoc cref="PixelWidth"/>
    public int PixelHeight { get; set; } = (int)Canvas.Height;
}
