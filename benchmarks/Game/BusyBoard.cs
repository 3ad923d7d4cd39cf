using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Benchmarks.Game;

/// <summary>A full board that two rainbow pieces clear while new pieces fall: the most expensive frames of the game.</summary>
public sealed class BusyBoard : IDisposable
{
    private const int Rounds = 20;
    private const int Frames = 180;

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
    /// Measures the game without drawing: the rules, the views and the list of quads to draw. Returns the mean frame time of the fastest round, in
    /// milliseconds.
    /// </summary>
    public static double MeasureWithoutDrawing() => Enumerable.Range(0, Rounds).Min(seed =>
    {
        using var board = new BusyBoard(seed);
        var start = Stopwatch.GetTimestamp();
        for (var frame = 0; frame < Frames; frame++) board.Step();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Frames;
    });

    /// <summary>Measures frames with drawing, with or without a graphics card. Returns the 95th percentile of the frame time, in milliseconds.</summary>
    public static double MeasureDrawn(OffScreen offScreen)
    {
        DrawRound(offScreen); // warm-up: loads pictures and compiles code
        return DrawRound(offScreen);
    }

    private static double DrawRound(OffScreen offScreen)
    {
        using var board = new BusyBoard(seed: 1);
        return DrawnFrames.Measure(offScreen, board._level.World, () => board._level.Step(), Frames);
    }

    public void Dispose() => _level.Dispose();

    private void Step()
    {
        _level.Step();
        _level.World.Drawing.Paint(_painter);
    }
}
