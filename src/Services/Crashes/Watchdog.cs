using System.Diagnostics.CodeAnalysis;

namespace Ostrel;

/// <summary>
/// Notices from outside when the game no longer answers, and says so in the log while there still is one. If it never answers
/// again, the next start knows.
/// </summary>
/// <param name="game">May rest while the player has put it aside.</param>
/// <param name="file">Is there for as long as the game stands still.</param>
public sealed class Watchdog(GameLoop game, string file)
{
    private static Watchdog? _current;

    private int _frame;
    private int _looks; // without a new frame

    /// <summary>Seconds that a frame may take.</summary>
    public static float Timeout { get; set; } = 9;

    /// <summary>Watches until the program ends.</summary>
    /// <param name="file">Nothing else is written there.</param>
    public static void Start(string file)
    {
        var watchdog = _current = new(GameLoop.Current, file);
        Task.Run(async () =>
        {
            while (true)
            {
                await Task.Delay(TimeSpan.FromSeconds(1));
                watchdog.Look();
            }
        }).Forget();
    }

    /// <summary>Tells once what is known of a game that was ended because it stood still.</summary>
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

    internal void Look()
    {
        if (game.Clock.Frame != _frame || _frame == 0 || game.App.IsPaused) // the first frame may take its time
        {
            if (_looks >= Timeout) File.Delete(file);
            (_frame, _looks) = (game.Clock.Frame, 0);
        }
        else if (++_looks == (int)Timeout)
        {
            var report = $"The game has stood still for {_looks} seconds at {Guarded.AtWork ?? "no particular place"}.";
            LogConsole.Write(LogKind.Assert, report);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, $"{DateTime.UtcNow:u} {report}");
        }
    }
}
