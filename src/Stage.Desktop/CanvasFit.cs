using System.Numerics;

namespace Coppermere.Stage.Desktop;

/// <summary>Fits the portrait canvas into a screen of any size: centered, and as large as possible. The rest of the screen shows more of the world.</summary>
public readonly record struct CanvasFit(int ScreenWidth, int ScreenHeight)
{
    /// <summary>Width of the canvas in canvas units. 100 of them are one world unit.</summary>
    public const int Width = (int)Canvas.Width;

    public const int Height = (int)Canvas.Height;

    /// <summary>Pixels per canvas unit.</summary>
    public float Zoom => MathF.Min((float)ScreenWidth / Width, (float)ScreenHeight / Height);

    public float PixelsPerWorldUnit => Zoom * Picture.PerWorldUnit;

    /// <summary>Visible size in world units. In the direction that the canvas fills, exactly the size of the canvas.</summary>
    public Vector2 VisibleSize
    {
        get
        {
            var visible = new Vector2(ScreenWidth, ScreenHeight) / PixelsPerWorldUnit;
            return ScreenWidth * Height <= ScreenHeight * Width
                ? visible with { X = Width / Picture.PerWorldUnit }
                : visible with { Y = Height / Picture.PerWorldUnit };
        }
    }

    public CanvasFit Scale(float factor) => new((int)(ScreenWidth * factor), (int)(ScreenHeight * factor));

    /// <summary>Converts a pixel of the screen to world coordinates. Their origin is the center of the canvas.</summary>
    public Vector2 ToWorld(int x, int y) =>
        new((x - ScreenWidth / 2f) / PixelsPerWorldUnit, (ScreenHeight / 2f - y) / PixelsPerWorldUnit);
}
