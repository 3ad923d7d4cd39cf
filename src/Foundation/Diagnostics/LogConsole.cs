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
        var stream = kind is LogKind.Log or LogKind.Warning ? Console.Out : Console.Error;
        stream.WriteLine(text);
        if (StackTraces[(int)kind] is not StackTraceLogType.None and var mode)
            stream.WriteLine(new System.Diagnostics.StackTrace(skipFrames: 1, fNeedFileInfo: mode == StackTraceLogType.Full));
        Written?.Invoke(text, kind);
    }
}
