using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Benchmarks.Stage;

/// <summary>
/// Processor time and memory that a frame with a full board needs. The frames have only 9 × 16 pixels: without a graphics card, the
/// processor would otherwise spend nearly all its time on filling pixels, which the game's code can't influence.
/// </summary>
public static class FrameBenchmarks
{
    private const int Frames = 2000;
    private const int WarmUp = 1000;
    private const int MovingFruits = 20;

    /// <summary>Returns the median frame time, relative to a sprite batch that draws the same quads.</summary>
    public static double MeasureTime(OffScreen offScreen)
    {
        using var board = new FullBoard();
        board.Move(MovingFruits);
        using var target = new SmallTarget(offScreen.Device, board.World);
        using var bare = new BareQuads(offScreen.Device, target.Painter);
        var (frameTicks, bareTicks) = (new long[Frames], new long[Frames]);
        for (var i = -WarmUp; i < Frames; i++)
        {
            var (frameTime, bareTime) = (target.Time(target.DrawFrame), target.Time(bare.Draw));
            if (i >= 0) (frameTicks[i], bareTicks[i]) = (frameTime, bareTime);
        }
        Array.Sort(frameTicks);
        Array.Sort(bareTicks);
        return (double)frameTicks[Frames / 2] / bareTicks[Frames / 2];
    }

    /// <summary>Returns the mean number of bytes allocated per frame while nothing moves.</summary>
    public static double MeasureBytes(OffScreen offScreen)
    {
        using var board = new FullBoard();
        using var target = new SmallTarget(offScreen.Device, board.World);
        for (var i = 0; i < WarmUp; i++) target.DrawFrame();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++) target.DrawFrame();
        return (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames;
    }

    private sealed class SmallTarget : IDisposable
    {
        public const int Width = 9;
        public const int Height = 16;
        public const float PixelsPerUnit = Width / Canvas.Width * Picture.PerWorldUnit;

        private readonly GraphicsDevice _device;
        private readonly World _world;
        private readonly QuadRenderer _renderer;
        private readonly RenderTarget2D _target;
        private readonly byte[] _pixels = new byte[Width * Height * 4];

        public SmallTarget(GraphicsDevice device, World world)
        {
            (_device, _world, _renderer) = (device, world, new(device));
            _target = new(device, Width, Height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
            device.SetRenderTarget(_target);
            DrawFrame();
        }

        public Painter Painter { get; } = new();

        public void DrawFrame()
        {
            _world.Step();
            _world.Drawing.Paint(Painter);
            _renderer.Draw(Painter, PixelsPerUnit);
        }

        public long Time(Action draw)
        {
            _device.SetRenderTarget(_target);
            var start = Stopwatch.GetTimestamp();
            draw();
            var time = Stopwatch.GetTimestamp() - start;
            _device.SetRenderTarget(null);
            _target.GetData(_pixels); // reading the pixels waits until everything is drawn
            return time;
        }

        public void Dispose()
        {
            _device.SetRenderTarget(null);
            _target.Dispose();
            _renderer.Dispose();
        }
    }
}
