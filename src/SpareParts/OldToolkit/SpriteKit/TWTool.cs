using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Leads between pixels, millimetres on the player's screen and units of the world.</summary>
public static class TWTool
{
    private const float MillimetersPerInch = 25.4f;
    private const float UsualDensity = 160;
    private const float Failed = -1;

    private static PlayerScreen Density => World.Current.The<PlayerScreen>();

    public static float GetScreenDPI()
    {
        if (Density.DotsPerInch > 0) return Density.DotsPerInch;
        Debugger.Info("This device is not supported. Default DPI Return.");
        return UsualDensity;
    }

    public static float ConvertPixelToMillimeter(float pixel) => pixel / (GetScreenDPI() / MillimetersPerInch);

    /// <returns>-1 without a camera.</returns>
    public static float ConvertPixelToWorldLength(Camera? camera, float pixel)
    {
        Debugger.Assert(camera is not null, "Camera is null");
        return camera is null ? Failed : camera.View.Height / Density.PixelHeight * pixel;
    }

    /// <inheritdoc cref="ConvertPixelToWorldLength"/>
    public static float ConvertMillimeterToWorldLength(Camera? camera, float millimeter) =>
        ConvertPixelToWorldLength(camera, 1) is var perPixel and not Failed ? perPixel * (GetScreenDPI() / MillimetersPerInch) * millimeter : Failed;

    /// <summary>How many pixels of the window one of a canvas that follows the longer side is.</summary>
    /// <param name="reference">The size for which the canvas was drawn.</param>
    public static float GetRateCanvasPixel(Vector2 reference) =>
        Density.PixelHeight >= Density.PixelWidth ? Density.PixelHeight / reference.Y : Density.PixelWidth / reference.X;
}
