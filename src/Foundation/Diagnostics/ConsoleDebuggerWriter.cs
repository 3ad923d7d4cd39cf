namespace VovUzorudid.Diagnostics;

public sealed class ConsoleDebuggerWriter : IDebuggerWriter
{
    public void Log(LogLevel level, string message) => LogConsole.Write(KindOf(level), message);

    private static LogKind KindOf(LogLevel level) => level switch
    {
        LogLevel.Warning => LogKind.Warning,
        LogLevel.Error or LogLevel.Assert => LogKind.Error,
        _ => LogKind.Log,
    };
}
