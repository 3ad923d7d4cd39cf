using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Takes pictures of worlds in any size, also while something else is being drawn.</summary>
public sealed class Snapshot(GraphicsDevice device, QuadRenderer renderer)
{
    private readonly Painter _painter = new();

    /// <returns>The world as the player would see it now: RGBA, top row first.</returns>
    public byte[] Take(World world, int width, int height)
    {
        using var target = Draw(world, width, height, Microsoft.Xna.Framework.Color.Transparent);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return pixels;
    }

    /// <summary>Keeps it as a PNG file.</summary>
    /// <param name="world">The world as it is seen now.</param>
    /// <param name="file">Its folder is there.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="backdrop">Seen where nothing is drawn.</param>
    public void Save(World world, string file, int width, int height, Microsoft.Xna.Framework.Color backdrop)
    {
        using var target = Draw(world, width, height, backdrop);
        using var png = File.Create(file);
        target.SaveAsPng(png, width, height);
    }

    /// <summary>It keeps what is on it while others are drawn to.</summary>
    /// <param name="device">The device that draws to it.</param>
    /// <param name="width">In pixels.</param>
    /// <param name="height">In pixels.</param>
    /// <param name="hasMasks">Something on it is cut.</param>
    internal static RenderTarget2D NewTarget(GraphicsDevice device, int width, int height, bool hasMasks = true) =>
        new(
            device, width, height, false, SurfaceFormat.Color, hasMasks ? DepthFormat.Depth24Stencil8 : DepthFormat.None,
            0, RenderTargetUsage.PreserveContents);

    private RenderTarget2D Draw(World world, int width, int height, Microsoft.Xna.Framework.Color backdrop)
    {
        var before = device.GetRenderTargets();
        var target = NewTarget(device, width, height);
        device.SetRenderTarget(target);
        device.Clear(backdrop);
        var fit = new CanvasFit(width, height);
        _painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        renderer.Draw(_painter, fit.PixelsPerWorldUnit);
        device.SetRenderTargets(before);
        return target;
    }
}
