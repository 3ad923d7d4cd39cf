using NewDebugger = VovUzorudid.Diagnostics.Debugger;

namespace Tarnwick.Diagnostics;

/// <summary>Old interface to the log. Forwards everything to the current one.</summary>
public static class Debugger
{
    public static bool EnableLocalLog
    {
        get => NewDebugger.EnableLocalLog;
        set => NewDebugger.EnableLocalLog = value;
    }

    public static void SetCurrentLogLevel(VovUzorudid.Diagnostics.LogLevel level) => NewDebugger.SetCurrentLogLevel(level);

    public static void Log(string message) => NewDebugger.Log(message);

    public static void Verbose(string message) => NewDebugger.Verbose(message);

    public static void Debug(string message) => NewDebugger.Debug(message);

    public static void Info(string message) => NewDebugger.Info(message);

    public static void Warning(string message) => NewDebugger.Warning(message);

    public static void LogWarning(string message) => NewDebugger.LogWarning(message);

    public static void Error(string message) => NewDebugger.Error(message);

    public static void LogError(string message) => NewDebugger.LogError(message);

    public static void Assert(bool condition, string message) => NewDebugger.Assert(condition, message);

    public static void AssertInspector(object component) => NewDebugger.AssertInspector(component);
}
