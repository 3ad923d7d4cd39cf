using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Logs at its end what took how long.</summary>
public sealed class AutoTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    /// <summary>Testers find the reports by their colour.</summary>
    public static bool IsForTesters { get; set; }

    protected override void Dispose(bool disposing)
    {
        CheckPoint($"{Name} :: End Process");
        if (IsForTesters) ColoredDebug.Log(ExportDebugLog(), DebugColor.Cyan);
        else Debugger.Verbose(ExportDebugLog());
        base.Dispose(disposing);
    }
}
