using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>The board's own log, for those who work on the engine. Ask the switch first: while it is off no line is even put together.</summary>
public static class EditorLogger
{
    /// <summary>What is written: this kind and all that are worse.</summary>
    public static LogLevel Filter { get; set; } = LogLevel.Warning;

    public static bool EnableLog => Filter <= LogLevel.Info;

    public static bool EnableLogWarning => Filter <= LogLevel.Warning;

    public static bool EnableLogError => Filter <= LogLevel.Error;

    public static void Log(string message) => Debugger.Info(message);

    public static void LogWarning(string message) => Debugger.Warning(message);

    public static void LogError(string message) => Debugger.Error(message);
}
