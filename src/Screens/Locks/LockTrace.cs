using System.Diagnostics;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.Core;

/// <summary>Tells who locks the screen, so that a lock that was never undone can be traced.</summary>
internal static class LockTrace
{
    private const int Callers = 9;

    public static void LogUnlock(string title)
    {
        if (Debugger.EnableLocalLog) Debugger.Verbose($"@@ {title} @@");
    }

    public static void Log(string title)
    {
        if (!Debugger.EnableLocalLog) return;
        var callers = new StackTrace(skipFrames: 2).GetFrames().Take(Callers)
            .Select(frame => frame.GetMethod())
            .Select(method => $"\n >> {method?.DeclaringType?.Name ?? "Anonymous"}.{method?.Name}");
        Debugger.Verbose($"@@ {title} @@{string.Concat(callers)}");
    }
}
