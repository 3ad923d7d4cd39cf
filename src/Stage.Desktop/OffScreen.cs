using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Draws worlds into PNG files, without a window. One for the whole process.</summary>
public sealed class OffScreen : IDisposable
{
    private readonly Game _game;
    private readonly GraphicsDeviceManager _graphics;
    private readonly QuadRenderer _renderer;
    private readonly Painter _painter = new();

    public OffScreen()
    {
        Sdl.GoOffScreen();
        _game = new();
        _graphics = new(_game) { GraphicsProfile = GraphicsProfile.HiDef };
        _game.RunOneFrame(); // makes the graphics device
        _renderer = new(_game.GraphicsDevice);
    }

    /// <param name="world">As it stands after its last step.</param>
    /// <param name="file">Where the PNG goes.</param>
    /// <param name="zoom">Pixels for each canvas unit.</param>
    /// <param name="background">Behind everything.</param>
    public void Save(World world, string file, float zoom = 1, Color background = default)
    {
        var (width, height) = ((int)(CanvasFit.Width * zoom), (int)(CanvasFit.Height * zoom));
        using var target = Draw(world, width, height, background);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var png = File.Create(file);
        target.SaveAsPng(png, width, height);
    }

    /// <summary>The pixels as the player would see them, RGBA, top row first.</summary>
    public byte[] Pixels(World world, int width, int height, Color background = default)
    {
        using var target = Draw(world, width, height, background);
        var pixels = new byte[width * height * 4];
        target.GetData(pixels);
        return pixels;
    }

    public void Dispose()
    {
        _renderer.Dispose();
        _graphics.Dispose();
        _game.Dispose();
    }

    private RenderTarget2D Draw(World world, int width, int height, Color background)
    {
        var device = _game.GraphicsDevice;
        var fit = new CanvasFit(width, height);
        var target = new RenderTarget2D(device, width, height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
        device.SetRenderTarget(target);
        device.Clear(new(background.R, background.G, background.B, background.A));
        _painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        _renderer.Draw(_painter, fit.PixelsPerWorldUnit);
        device.SetRenderTarget(null);
        return target;
    }
}
