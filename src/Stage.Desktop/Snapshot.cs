using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Takes pictures of worlds in any size, also while something else is being drawn.</summary>
public sealed class Snapshot(GraphicsDevice device, QuadRenderer renderer)
{
    private readonly Painter _painter = new();

    /// <returns>The world as the player would see it now: RGBA, top row first.</returns>
    public byte[] Take(World world, int width, int height)
    {
        var before = device.GetRenderTargets();
        using var target = NewTarget(device, width, height);
        device.SetRenderTarget(target);
        device.Clear(Microsoft.Xna.Framework.Color.Transparent);
        var fit = new CanvasFit(width, height);
        _painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        renderer.Draw(_painter, fit.PixelsPerWorldUnit);
        device.SetRenderTargets(before);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return pixels;
    }

    /// <summary>It keeps what is on it while others are drawn to.</summary>
    internal static RenderTarget2D NewTarget(GraphicsDevice device, int width, int height) =>
        new(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8, 0, RenderTargetUsage.PreserveContents);
}
