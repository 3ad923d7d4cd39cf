using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Times a step of the start, and complains when it took so long that the game seemed to hang.</summary>
public sealed class ANRLoggingTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    private static readonly (int Milliseconds, string Title)[] Warnings = [(2500, "FirstWarn"), (1250, "SecondWarn")];

    /// <summary>Hears the complaint too.</summary>
    public Action<string>? Complained { get; init; }

    protected override void Dispose(bool disposing)
    {
        var (limit, title) = Array.Find(Warnings, warning => TotalElapsedTime > warning.Milliseconds);
        if (title is not null)
        {
            var complaint = $"{nameof(ANRLoggingTimeTracker)}_{Name}_{title} The process took more than {limit} ms.";
            Debugger.Warning(complaint);
            Complained?.Invoke(complaint);
        }

        base.Dispose(disposing);
    }
}
