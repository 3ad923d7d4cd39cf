using Coppermere.OldToolkit;

namespace VelModule.SpriteRoot;

/// <summary>Converts between pixels, millimeters on the player's screen and world units.</summary>
public static class TWTool
{
    private const float MillimetersPerInch = 25.4f;
    private const float DefaultDensity = 160;
    private const float Failed = -1;

    private static PlayerScreen Screen => World.Current.GetSingleton<PlayerScreen>();

    public static float GetScreenDPI()
    {
        if (Screen.DotsPerInch > 0) return Screen.DotsPerInch;
        Debugger.Info("This device is not supported. Default DPI Return.");
        return DefaultDensity;
    }

    public static float ConvertPixelToMillimeter(float pixel) => pixel / (GetScreenDPI() / MillimetersPerInch);

    /// <returns>-1 without a camera.</returns>
    public static float ConvertPixelToWorldLength(Camera? camera, float pixel)
    {
        Debugger.Assert(camera is not null, "Camera is null");
        return camera is null ? Failed : camera.View.Height / Screen.PixelHeight * pixel;
    }

    /// <inheritdoc cref="ConvertPixelToWorldLength"/>
    public static float ConvertMillimeterToWorldLength(Camera? camera, float millimeter) =>
        ConvertPixelToWorldLength(camera, 1) is var perPixel and not Failed ? perPixel * (GetScreenDPI() / MillimetersPerInch) * millimeter : Failed;

    /// <summary>Returns the number of window pixels for each canvas unit, if the canvas is scaled to fill the longer side of the window.</summary>
    /// <param name="reference">Size that the canvas was designed for.</param>
    public static float GetRateCanvasPixel(Vector2 reference) =>
        Screen.PixelHeight >= Screen.PixelWidth ? Screen.PixelHeight / reference.Y : Screen.PixelWidth / reference.X;
}
