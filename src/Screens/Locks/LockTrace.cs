using System.Diagnostics;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.Core;

/// <summary>Logs the methods that lock the screen, to find locks that were never released.</summary>
internal static class LockTrace
{
    private const int MaxCallers = 9;

    public static void LogUnlock(string title)
    {
        if (Debugger.EnableLocalLog) Debugger.Verbose($"@@ {title} @@");
    }

    public static void Log(string title)
    {
        if (!Debugger.EnableLocalLog) return;
        var callers = new StackTrace(skipFrames: 2).GetFrames().Take(MaxCallers)
            .Select(frame => frame.GetMethod())
            .Select(method => $"\n >> {method?.DeclaringType?.Name ?? "Anonymous"}.{method?.Name}");
        Debugger.Verbose($"@@ {title} @@{string.Concat(callers)}");
    }
}
