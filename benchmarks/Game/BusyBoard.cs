using System.Diagnostics;
using Coppermere.Stage;
using Coppermere.Stage.Desktop;
using Custom;
using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Benchmarks.Game;

/// <summary>A full board that two rainbows clear, while new pieces fall: the hardest that a frame can get.</summary>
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
        DrawRound(offScreen); // the first of everything takes longer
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
