namespace VovUzorudid.Diagnostics;

/// <summary>Writes errors to the standard error stream, and everything else to the standard output.</summary>
public static class LogConsole
{
    private static readonly StackTraceLogType[] StackTraces = new StackTraceLogType[Enum.GetValues<LogKind>().Length];

    /// <summary>Raised for every line, on the thread that wrote it.</summary>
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
            // the output may be redirected to a full disk, and there is no better place to report that
        }

        Written?.Invoke(text, kind);
    }
}
