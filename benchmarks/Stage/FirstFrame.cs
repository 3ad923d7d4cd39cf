using System.Diagnostics;
using Coppermere.Stage.Desktop;

namespace Coppermere.Benchmarks.Stage;

/// <summary>How long a player waits for the game. It runs off screen, so that no screen is needed.</summary>
internal static class FirstFrame
{
    private const int Starts = 5;

    public static double MeasureSeconds()
    {
        Start(); // the disk gets warm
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
        while (process.StandardOutput.ReadLine() is { } line)
        {
            if (!line.Contains(StageWindow.FirstPicture, StringComparison.Ordinal)) continue;
            var seconds = clock.Elapsed.TotalSeconds;
            process.Kill();
            process.WaitForExit();
            return seconds;
        }
        throw new InvalidOperationException("The game ended before its first picture.");
    }
}
