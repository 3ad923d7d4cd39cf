using VovUzorudid.Diagnostics;

namespace VelModule.Utility;

/// <summary>Logs at its end what took how long.</summary>
public sealed class AutoTimeTracker(string name, TimeProvider? time = null) : TimeTracker(name, time)
{
    protected override void Dispose(bool disposing)
    {
        CheckPoint($"{Name} :: End Process");
        Debugger.Verbose(ExportDebugLog());
        base.Dispose(disposing);
    }
}
