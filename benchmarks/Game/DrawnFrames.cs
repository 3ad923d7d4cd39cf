using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Benchmarks.Game;

/// <summary>Measures frames with drawing, with or without a graphics card.</summary>
internal static class DrawnFrames
{
    private const int Width = 576; // width of a typical window in pixels
    private const int Height = 1024;
    private const int WarmUp = 200; // frames before the measurement, in which pictures are loaded on other threads

    /// <summary>Returns the 95th percentile of the frame time, in milliseconds.</summary>
    public static double Measure(OffScreen offScreen, World world, Action step, int frames)
    {
        using var renderer = new QuadRenderer(offScreen.Device);
        using var target = new RenderTarget2D(offScreen.Device, Width, Height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
        var painter = new Painter();
        for (var frame = 0; frame < WarmUp; frame++)
        {
            renderer.Preload(world.Pictures);
            Thread.Sleep(10);
        }

        var times = new double[frames];
        for (var frame = 0; frame < frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            step();
            renderer.Preload(world.Pictures);
            world.Drawing.Paint(painter);
            offScreen.Device.SetRenderTarget(target);
            renderer.Draw(painter, Width / Canvas.Width * Picture.PerWorldUnit);
            offScreen.Device.SetRenderTarget(null);
            target.GetData(0, new(0, 0, 1, 1), new byte[4], 0, 4); // reading a pixel waits until the frame is drawn
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[frames * 95 / 100];
    }
}
