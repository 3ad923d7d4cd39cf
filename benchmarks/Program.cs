/*
 * Lists the benchmarks with their limits, selects by the first argument, and runs the selection in
 * the order of the list. The exit code is 0 if all values are within their limits, 1 if one is
 * above, and 2 if nothing was measured, because no off-screen device opened or the name is
 * unknown. The list holds only delegates, so building it measures nothing.
 */
using System.Globalization;
using Coppermere.Benchmarks;
using Coppermere.Benchmarks.Engine;
using Coppermere.Benchmarks.Game;
using Coppermere.Benchmarks.Stage;
using Coppermere.Stage.Desktop;
using VovUzorudid.Diagnostics;

// Prints one line for each benchmark, and fails if a value is above its limit. To run only one benchmark, pass its name.

Debugger.SetCurrentLogLevel(LogLevel.Warning); // hides messages about missing content files, which plain boards don't need
using var offScreen = OffScreen.TryOpen(Cascades.Width, Cascades.Height);
if (offScreen is null) return 2;
Benchmark[] benchmarks =
[
    .. BoardBenchmarks.All,
    new("frame time relative to a bare sprite batch", 1.5, () => FrameBenchmarks.MeasureTime(offScreen)),
    new("bytes allocated per idle frame", 0, () => FrameBenchmarks.MeasureBytes(offScreen)),
    new("busy frame without drawing, ms", 2, BusyBoard.MeasureWithoutDrawing),
    new("busy frame with drawing, ms", 16.6, () => BusyBoard.MeasureDrawn(offScreen)),
    new("full-screen frame while pieces fall, ms", 33, () => Cascades.Measure(offScreen)),
    new("frame while the map scrolls fast, ms", 16.6, () => MapTravel.MeasureDrawn(offScreen)),
    new("time from one swap to the next, 20th percentile, s", 0.7, () => PaceOfPlay.MeasureSeconds(0.2)),
    new("time from one swap to the next, median, s", 1.1, () => PaceOfPlay.MeasureSeconds(0.5)),
    new("time from one swap to the next, 90th percentile, s", 3, () => PaceOfPlay.MeasureSeconds(0.9)),
    new("saving late in the game, ms", 4, StoredFrame.Measure),
    new("startup to first frame, s", 1.5, FirstFrame.MeasureSeconds),
];

// The name must match exactly, including case; further arguments are ignored.
var selected = args is [var name, ..] ? Array.FindAll(benchmarks, benchmark => benchmark.Name == name) : benchmarks;
if (selected.Length == 0)
{
    Console.Error.WriteLine($"Unknown benchmark '{args[0]}'. Available benchmarks:\n  {string.Join("\n  ", benchmarks.Select(benchmark => benchmark.Name))}");
    return 2;
}

var isWithinLimits = true;
foreach (var benchmark in selected)
{
    var value = benchmark.Measure();
    // A failed benchmark doesn't stop the others. A value equal to its limit passes, so a limit of
    // 0 bytes allows no allocation. The comparison uses the unrounded value: 1.504 is printed as
    // 1.5 but fails a limit of 1.5.
    isWithinLimits &= value <= benchmark.Limit;
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{benchmark.Name}: {value:0.##} (limit {benchmark.Limit:0.##})"));
}

return isWithinLimits ? 0 : 1;
