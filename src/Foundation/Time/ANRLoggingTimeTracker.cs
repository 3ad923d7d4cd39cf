using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Times a step of the start, and complains when it took so long that the game seemed to hang.</summary>
public sealed class ANRLoggingTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    private static readonly (int Milliseconds, string Title)[] Warnings = [(2500, "FistWarn"), (1250, "SecondWarn")]; // spelt as they have always been counted

    /// <summary>Hears the complaint too.</summary>
    public Action<string>? Complained { get; init; }

    protected override string Headline => $"{base.Headline} : Total {TotalElapsedTime}ms";

    /// <summary>One line, where nobody has set a check point.</summary>
    public override string ExportDebugLog() => Count < 3 ? Headline : base.ExportDebugLog();

    protected override void Dispose(bool disposing)
    {
        CheckPoint($"{Name} :: End Process");
        var (limit, title) = Array.Find(Warnings, warning => TotalElapsedTime > warning.Milliseconds);
        if (title is not null)
        {
            var complaint = $"{nameof(ANRLoggingTimeTracker)}_{Name}_{title} The process took more than {limit} ms.";
            Debugger.Warning(complaint);
            Debugger.Verbose(ExportDebugLog());
            Complained?.Invoke(complaint);
        }

        base.Dispose(disposing);
    }
}
