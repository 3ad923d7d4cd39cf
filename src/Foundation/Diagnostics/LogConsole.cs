namespace VovUzorudid.Diagnostics;

/// <summary>The process's console: errors go to its error stream, everything else to its output.</summary>
public static class LogConsole
{
    private static readonly StackTraceLogType[] StackTraces = new StackTraceLogType[Enum.GetValues<LogKind>().Length];

    /// <summary>Hears every line, on the thread that wrote it.</summary>
    public static event Action<string, LogKind>? Written;

    public static void SetStackTraceLogType(LogKind kind, StackTraceLogType mode) => StackTraces[(int)kind] = mode;

    public static void Write(LogKind kind, string text)
    {
        var trace = StackTraces[(int)kind] is not StackTraceLogType.None and var mode
            ? $"\n{new System.Diagnostics.StackTrace(skipFrames: 1, fNeedFileInfo: mode == StackTraceLogType.Full)}"
            : "";
        try
        {
            (kind is LogKind.Log or LogKind.Warning ? Console.Out : Console.Error).WriteLine(text + trace);
        }
        catch (IOException)
        {
            // the console may be a file on a full disk, and there is no better place to tell
        }

        Written?.Invoke(text, kind);
    }
}
