using System.Globalization;
using Coppermere.Benchmarks;
using Coppermere.Benchmarks.Engine;
using Coppermere.Benchmarks.Game;
using Coppermere.Benchmarks.Stage;
using Coppermere.Stage.Desktop;
using VovUzorudid.Diagnostics;

// Prints a line a figure and fails when one is above its limit. A name as argument measures that figure alone.

Debugger.SetCurrentLogLevel(LogLevel.Warning); // plain boards play without the game's tables, and need none
using var offScreen = OffScreen.TryOpen(Cascades.Width, Cascades.Height);
if (offScreen is null) return 2;
Figure[] figures =
[
    .. BoardFigures.All,
    new("frame against bare sprite batch", 1.5, () => FrameFigures.MeasureTime(offScreen)),
    new("bytes a frame at rest", 0, () => FrameFigures.MeasureBytes(offScreen)),
    new("milliseconds of the game's own in a busy frame", 2, BusyBoard.MeasureOwn),
    new("milliseconds of a busy frame with its picture", 16.6, () => BusyBoard.MeasureDrawn(offScreen)),
    new("milliseconds of a picture while pieces fall, as large as the screen", 33, () => Cascades.Measure(offScreen)),
    new("milliseconds of a frame in which the map is thrown", 16.6, () => MapTravel.MeasureDrawn(offScreen)),
    new("seconds from a swap to the next, where little follows", 0.7, () => PaceOfPlay.MeasureSeconds(0.2)),
    new("seconds from a swap to the next, half of all", 1.1, () => PaceOfPlay.MeasureSeconds(0.5)),
    new("seconds from a swap to the next, nine of ten", 3, () => PaceOfPlay.MeasureSeconds(0.9)),
    new("milliseconds of storing, late in the game", 4, StoredFrame.Measure),
    new("seconds to first frame", 1.5, FirstFrame.MeasureSeconds),
];

var chosen = args is [var name, ..] ? Array.FindAll(figures, figure => figure.Name == name) : figures;
if (chosen.Length == 0)
{
    Console.Error.WriteLine($"There is no figure '{args[0]}'. There are:\n  {string.Join("\n  ", figures.Select(figure => figure.Name))}");
    return 2;
}

var isWithinLimits = true;
foreach (var figure in chosen)
{
    var value = figure.Measure();
    isWithinLimits &= value <= figure.Limit;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{figure.Name}: {value:0.##} (at most {figure.Limit:0.##})"));
}

return isWithinLimits ? 0 : 1;
