using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Measures a step of the startup, and logs a warning if it took so long that the game seemed to hang.</summary>
public sealed class ANRLoggingTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    // "FistWarn" is misspelled, but existing statistics use this name.
    private static readonly (int Milliseconds, string Title)[] Warnings = [(2500, "FistWarn"), (1250, "SecondWarn")];

    /// <summary>Called with the text of the warning after it has been logged.</summary>
    public Action<string>? WarningLogged { get; init; }

    protected override string Headline => $"{base.Headline} : Total {TotalElapsedTime}ms";

    /// <summary>Returns the total time, followed by the times of the checkpoints if there are several.</summary>
    public override string ExportDebugLog() => Count < 3 ? Headline : base.ExportDebugLog();

    protected override void Dispose(bool disposing)
    {
        CheckPoint($"{Name} :: End Process");
        var (limit, title) = Array.Find(Warnings, warning => TotalElapsedTime > warning.Milliseconds);
        if (title is not null)
        {
            var warningText = $"{nameof(ANRLoggingTimeTracker)}_{Name}_{title} The process took more than {limit} ms.";
            Debugger.Warning(warningText);
            Debugger.Verbose(ExportDebugLog());
            WarningLogged?.Invoke(warningText);
        }

        base.Dispose(disposing);
    }
}
