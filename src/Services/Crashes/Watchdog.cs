using System.Diagnostics.CodeAnalysis;

namespace Ostrel;

/// <summary>
/// Detects from another thread that the game hangs, and logs it. The report also goes to a file, which remains if the game never
/// recovers, so that the next start can read it.
/// </summary>
/// <param name="game">Game to watch. It isn't checked while the app is paused.</param>
/// <param name="file">File for the report. It exists only while the game hangs.</param>
public sealed class Watchdog(GameLoop game, string file)
{
    private static Watchdog? _current;

    private int _frame;
    private int _checks; // number of checks since the last new frame; there is one check per second

    /// <summary>Duration of a frame, in seconds, after which the game counts as hung and the watchdog writes a report.</summary>
    public static float Timeout { get; set; } = 9;

    /// <summary>Starts a check every second, until the program ends.</summary>
    /// <param name="file">Used only by the watchdog.</param>
    public static void Start(string file)
    {
        var watchdog = _current = new(GameLoop.Current, file);
        Task.Run(async () =>
        {
            while (true)
            {
                await Task.Delay(TimeSpan.FromSeconds(1));
                watchdog.Check();
            }
        }).Forget();
    }

    /// <summary>Returns the report of an earlier run that hung until it was killed. Only the first call returns it.</summary>
    public static bool TryGetStacktrace([NotNullWhen(true)] out string? stacktrace)
    {
        stacktrace = _current?.TakeReport();
        return stacktrace is not null;
    }

    internal string? TakeReport()
    {
        if (!File.Exists(file)) return null;
        var report = File.ReadAllText(file);
        File.Delete(file);
        return report;
    }

    internal void Check()
    {
        if (game.Clock.Frame != _frame || _frame == 0 || game.App.IsPaused) // no timeout for the first frame, which may take longer
        {
            if (_checks >= Timeout) File.Delete(file);
            (_frame, _checks) = (game.Clock.Frame, 0);
        }
        else if (++_checks == (int)Timeout)
        {
            var report = $"The game hasn't responded for {_checks} seconds. Running callback: {Guarded.CurrentTarget ?? "none"}";
            LogConsole.Write(LogKind.Assert, report);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, $"{DateTime.UtcNow:u} {report}");
        }
    }
}
