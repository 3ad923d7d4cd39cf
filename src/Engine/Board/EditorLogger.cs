using VovUzorudid.Diagnostics;

namespace Dovudaz;

/// <summary>Log of the board for engine developers. Check the Enable properties before you build a message.</summary>
public static class EditorLogger
{
    /// <summary>Lowest severity that is logged.</summary>
    public static LogLevel Filter { get; set; } = LogLevel.Warning;

    public static bool EnableLog => Filter <= LogLevel.Info;

    public static bool EnableLogWarning => Filter <= LogLevel.Warning;

    public static bool EnableLogError => Filter <= LogLevel.Error;

    public static void Log(string message) => Debugger.Info(message);

    public static void LogWarning(string message) => Debugger.Warning(message);

    public static void LogError(string message) => Debugger.Error(message);
}
