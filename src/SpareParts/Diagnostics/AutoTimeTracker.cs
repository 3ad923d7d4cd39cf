using Tarnwick;

namespace VelModule.Utility;

/// <summary>Logs at its end what took how long. Testers find the reports by their colour.</summary>
public sealed class AutoTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    protected override void Dispose(bool disposing)
    {
        CheckPoint($"{Name} :: End Process");
        if (Profile.IsEnableCheat) ColoredDebug.Log(ExportDebugLog(), DebugColor.Cyan);
        else Debugger.Verbose(ExportDebugLog());
        base.Dispose(disposing);
    }
}
