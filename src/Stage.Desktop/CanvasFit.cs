using System.Numerics;

namespace Coppermere.Stage.Desktop;

/// <summary>
/// Fits the portrait canvas into a screen of any size, centred, as large as it can be. Around it more of the world is seen.
/// </summary>
public readonly record struct CanvasFit(int ScreenWidth, int ScreenHeight)
{
    /// <summary>In canvas units, a hundred of which are one of the world.</summary>
    public const int Width = (int)Canvas.Width;

    /// <inheritdoc cref="Width"/>
    public const int Height = (int)Canvas.Height;

    /// <summary>Pixels for each canvas unit.</summary>
    public float Zoom => MathF.Min((float)ScreenWidth / Width, (float)ScreenHeight / Height);

    public float PixelsPerWorldUnit => Zoom * Picture.PerWorldUnit;

    /// <summary>What is seen of the world. Where the canvas reaches from edge to edge, that is exactly the canvas: nothing beside it is needed.</summary>
    public Vector2 Seen
    {
        get
        {
            var seen = new Vector2(ScreenWidth, ScreenHeight) / PixelsPerWorldUnit;
            return ScreenWidth * Height <= ScreenHeight * Width
                ? seen with { X = Width / Picture.PerWorldUnit }
                : seen with { Y = Height / Picture.PerWorldUnit };
        }
    }

    /// <summary>Fits the same on a smaller screen.</summary>
    public CanvasFit Scale(float factor) => new((int)(ScreenWidth * factor), (int)(ScreenHeight * factor));

    /// <summary>The place in the world of a pixel of the screen. The middle of the canvas is the middle of the world.</summary>
    public Vector2 ToWorld(int x, int y) =>
        new((x - ScreenWidth / 2f) / PixelsPerWorldUnit, (ScreenHeight / 2f - y) / PixelsPerWorldUnit);
}
