using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;
using Dovudaz;
using Dovudaz.View;
using Microsoft.Xna.Framework.Graphics;

namespace Coppermere.Benchmarks.Game;

/// <summary>A full board that two rainbows clear, while new pieces fall: the hardest that a frame can get.</summary>
public sealed class BusyBoard : IDisposable
{
    private const int Rounds = 20;
    private const int Frames = 180;
    private const int Width = 576; // of a window on an ordinary screen
    private const int Height = 1024;

    private const string Board = "+++++++++/a%%defabc/cdefabcde/efabcdefa/abcdefabc/cdefabcde/efabcdefa/abcdefabc/cdefabcde/efabcdefa";

    private readonly Level _level;
    private readonly Painter _painter = new();

    private BusyBoard(int seed)
    {
        _level = new(Board, seed);
        _level.World.Scenes.Active.Root.Add(new Thing("Background", new Sprite(_level.World.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        for (var frame = 0; frame < 30; frame++) Step();
        _level.Session.HandleUserInput([_level.Session.GetTile(1, 8)!, _level.Session.GetTile(2, 8)!]);
    }

    /// <summary>
    /// What the game itself does: the rules, the views and the list of what is to be drawn. Milliseconds, the mean over all
    /// frames of the quickest round.
    /// </summary>
    public static double MeasureOwn() => Enumerable.Range(0, Rounds).Min(seed =>
    {
        using var board = new BusyBoard(seed);
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < Frames; frame++) board.Step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    });

    /// <summary>With the finished picture, however it is drawn on this machine. Milliseconds that 95 of 100 frames keep to.</summary>
    public static double MeasureDrawn(OffScreen offScreen)
    {
        using var renderer = new QuadRenderer(offScreen.Device);
        using var target = new RenderTarget2D(offScreen.Device, Width, Height, false, SurfaceFormat.Color, DepthFormat.Depth24Stencil8);
        DrawRound(offScreen, renderer, target); // the first of everything takes longer
        return DrawRound(offScreen, renderer, target);
    }

    private static double DrawRound(OffScreen offScreen, QuadRenderer renderer, RenderTarget2D target)
    {
        using var board = new BusyBoard(seed: 1);
        foreach (var _ in board._level.World.Pictures.Pages) renderer.Preload(board._level.World.Pictures.Pages); // one at a time
        var times = new double[Frames];
        for (var frame = 0; frame < Frames; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            board.Step();
            offScreen.Device.SetRenderTarget(target);
            renderer.Draw(board._painter, Width / Canvas.Width * Picture.PerWorldUnit);
            offScreen.Device.SetRenderTarget(null);
            target.GetData(0, new(0, 0, 1, 1), new byte[4], 0, 4); // waits until it is drawn
            times[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[Frames * 95 / 100];
    }

    public void Dispose() => _level.Dispose();

    private void Step()
    {
        _level.Step();
        _level.World.Drawing.Paint(_painter);
    }
}
