using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Stage.Desktop;

/// <summary>Draws worlds into PNG files, without a window. There can be only one per process.</summary>
public sealed class OffScreen : IDisposable
{
    private readonly Game _game;
    private readonly GraphicsDeviceManager _graphics;
    private readonly QuadRenderer _renderer;
    private readonly Snapshot _snapshot;
    private readonly Painter _painter = new();

    /// <param name="width">Width of the invisible window in pixels.</param>
    public OffScreen(int width = 800, int height = 480)
    {
        Sdl.GoOffScreen();
        _game = new();
        _graphics = new(_game)
        {
            PreferredBackBufferWidth = width,
            PreferredBackBufferHeight = height,
            GraphicsProfile = GraphicsProfile.HiDef,
            PreferredDepthStencilFormat = DepthFormat.Depth24Stencil8, // the same format as in the game's window
        };
        _graphics.PreparingDeviceSettings += IncrementalRenderer.PreserveWindowContents;
        _game.RunOneFrame(); // creates the graphics device
        _renderer = new(Device);
        _snapshot = new(Device, _renderer);
    }

    /// <summary>Returns null if drawing isn't possible, and prints the reason.</summary>
    public static OffScreen? TryOpen(int width = 800, int height = 480)
    {
        try
        {
            return new(width, height);
        }
        catch (NoSuitableGraphicsDeviceException)
        {
            StartupError.Show("Drawing needs OpenGL. On Linux it comes with the packages libgl1, libegl1 and libgl1-mesa-dri.");
            return null;
        }
    }

    /// <summary>Graphics device, for code that draws without a world.</summary>
    public GraphicsDevice Device => _game.GraphicsDevice;

    /// <param name="world">World to draw. Its time advances to the last picture of the strip.</param>
    /// <param name="strip">Number and time of the pictures, which are drawn side by side.</param>
    /// <param name="zoom">Pixels per canvas unit.</param>
    /// <param name="units">Width of each picture in canvas units.</param>
    public void Save(World world, string file, Strip strip, float zoom = 1, float units = CanvasFit.Width)
    {
        var (width, height) = ((int)(units * zoom), (int)(CanvasFit.Height * zoom));
        world.Screen = new CanvasFit(width, height).VisibleSize;
        using var target = Snapshot.NewTarget(Device, width * strip.Pictures, height);
        Device.SetRenderTarget(target);
        Device.Clear(Microsoft.Xna.Framework.Color.Black);
        for (var i = 0; i < strip.Pictures; i++)
        {
            for (var step = strip.StepsBetween; step > 0; step--) world.Step();
            Device.Viewport = new(i * width, 0, width, height);
            Draw(world, new(width, height));
        }
        Device.SetRenderTarget(null);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using var png = File.Create(file);
        target.SaveAsPng(png, target.Width, target.Height);
    }

    /// <inheritdoc cref="Snapshot.Take"/>
    public byte[] Pixels(World world, int width, int height) => _snapshot.Take(world, width, height);

    public void Dispose()
    {
        _renderer.Dispose();
        _graphics.Dispose();
        _game.Dispose();
    }

    private void Draw(World world, CanvasFit fit)
    {
        _painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        world.Drawing.Paint(_painter);
        _renderer.Draw(_painter, fit.PixelsPerWorldUnit);
    }
}

/// <summary>Pictures of a world, taken at equal intervals.</summary>
/// <param name="Seconds">Game time in seconds from now to the last picture.</param>
public readonly record struct Strip(int Pictures, float Seconds)
{
    public int StepsBetween => Math.Max(1, (int)MathF.Round(Seconds * Clock.Rate / Pictures));
}
