/*
 * Starts the game several times as a separate process, and takes the median time until a line with
 * the startup prefix appears in its output.
 */
using System.Diagnostics;
using Coppermere.Stage.Desktop;

namespace Coppermere.Benchmarks.Stage;

/// <summary>Startup time of the game, measured off screen, so that no display is needed.</summary>
internal static class FirstFrame
{
    private const int Starts = 5;

    public static double MeasureSeconds()
    {
        Start(); // this start isn't measured: it fills the disk cache
        // Of five sorted times, element 2 is the median, so a single slow start doesn't change the
        // result much.
        return Enumerable.Range(0, Starts).Select(_ => Start()).Order().ElementAt(Starts / 2);
    }

    private static double Start()
    {
        var game = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Coppermere.exe" : "Coppermere");
        var clock = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(game, ["--log"])
        {
            RedirectStandardOutput = true,
            Environment = { ["SDL_VIDEODRIVER"] = "offscreen" },
        })!;
        // ReadLine waits for the next line and returns null when the output ends, which leads to
        // the exception below.
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (!line.Contains(StageWindow.StartupLogPrefix, StringComparison.Ordinal)) continue;
            // Read before the process is killed, so that its shutdown isn't counted.
            var seconds = clock.Elapsed.TotalSeconds;
            process.Kill();
            process.WaitForExit();
            return seconds;
        }
        throw new InvalidOperationException("The game exited before its first frame.");
    }
}
