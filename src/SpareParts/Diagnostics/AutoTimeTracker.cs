using Tarnwick;

namespace VelModule.Utility;

/// <summary>Logs all measured times when it is disposed, in color if the player is a tester.</summary>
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
