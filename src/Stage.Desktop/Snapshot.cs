using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Draws worlds into pictures of any size, even while something else is being drawn.</summary>
public sealed class Snapshot(GraphicsDevice device, QuadRenderer renderer)
{
    private readonly Painter _painter = new();

    /// <returns>The current state of the world in RGBA bytes, top row first.</returns>
    public byte[] Take(World world, int width, int height)
    {
        using var target = Draw(world, width, height, Microsoft.Xna.Framework.Color.Transparent);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return pixels;
    }

    /// <summary>Saves the current state of the world as a PNG file.</summary>
    /// <param name="file">Path in an existing folder.</param>
    /// <param name="backdrop">Color where nothing is drawn.</param>
    public void Save(World world, string file, int width, int height, Microsoft.Xna.Framework.Color backdrop)
    {
        using var target = Draw(world, width, height, backdrop);
        using var png = File.Create(file);
        target.SaveAsPng(png, width, height);
    }

    /// <summary>Creates a render target that keeps its contents while other targets are drawn to.</summary>
    /// <param name="hasMasks">Whether anything drawn on it uses masks.</param>
    internal static RenderTarget2D NewTarget(GraphicsDevice device, int width, int height, bool hasMasks = true) =>
        new(
            device, width, height, false, SurfaceFormat.Color, hasMasks ? DepthFormat.Depth24Stencil8 : DepthFormat.None,
            0, RenderTargetUsage.PreserveContents);

    private RenderTarget2D Draw(World world, int width, int height, Microsoft.Xna.Framework.Color backdrop)
    {
        var previousTargets = device.GetRenderTargets();
        var target = NewTarget(device, width, height);
        device.SetRenderTarget(target);
        device.Clear(backdrop);
        var fit = new CanvasFit(width, height);
        _painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        renderer.Draw(_painter, fit.PixelsPerWorldUnit);
        device.SetRenderTargets(previousTargets);
        return target;
    }
}
