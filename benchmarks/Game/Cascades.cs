using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;

namespace Coppermere.Benchmarks.Game;

/// <summary>Measures frames while pieces fall in the first levels of the game, in a full-screen window.</summary>
internal static class Cascades
{
    public const int Width = 1920;
    public const int Height = 1080;

    private const int Levels = 8;
    private const int MovesPerLevel = 6;
    private const int LongestMove = 1800; // maximum number of frames that are measured after a move
    private const int WarmUp = 60; // frames before the first move, in which pictures are loaded on other threads

    /// <summary>Returns the 90th percentile of the frame time, in milliseconds. Frames that change nothing on the screen don't count.</summary>
    public static double Measure(OffScreen offScreen)
    {
        var times = new List<double>();
        for (var level = 1; level <= Levels; level++) Play(offScreen, level, times);
        times.Sort();
        return times[times.Count * 9 / 10];
    }

    private static void Play(OffScreen offScreen, int level, List<double> times)
    {
        using var game = new PlayedGame();
        using var renderer = new IncrementalRenderer(offScreen.Device, default);
        var (painter, fit, pixel) = (new Painter(), new CanvasFit(Width, Height), new Microsoft.Xna.Framework.Color[1]);
        painter.PixelsPerUnit = fit.PixelsPerWorldUnit;
        game.World.Screen = fit.VisibleSize;
        game.Open(level);
        game.UntilReady();
        for (var frame = 0; frame < WarmUp; frame++)
        {
            DrawFrame();
            Thread.Sleep(10);
        }

        for (var move = 0; move < MovesPerLevel && game.Session.GetInteractionInfo() is { } next; move++)
        {
            var tiles = Array.ConvertAll(next.InputTiles, tile => game.Session.Tiles[tile.Index]);
            game.Drag(tiles[0], tiles[^1]);
            for (var frame = 0; frame < LongestMove && !game.Session.IsWaiting(); frame++)
            {
                var time = DrawFrame();
                if (time > 0) times.Add(time);
            }
        }

        // Returns the time to draw the frame in milliseconds, or 0 if nothing on the screen has changed.
        double DrawFrame()
        {
            game.World.Step();
            var start = Stopwatch.GetTimestamp();
            renderer.Preload(game.World.Pictures, fit);
            game.World.Drawing.Paint(painter);
            if (!renderer.HasChanged(painter, fit)) return 0;
            renderer.Draw(painter, fit);
            offScreen.Device.GetBackBufferData(new Microsoft.Xna.Framework.Rectangle(0, 0, 1, 1), pixel, 0, 1); // waits until the frame is drawn
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
    }
}
