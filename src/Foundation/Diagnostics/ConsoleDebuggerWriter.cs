namespace VovUzorudid.Diagnostics;

public sealed class ConsoleDebuggerWriter : IDebuggerWriter
{
    public void Log(LogLevel level, string message) => LogConsole.Write(level == LogLevel.Assert ? LogKind.Error : level.ToLogType(), message);

    public void SetStackTraceLogType(LogLevel level, StackTraceLogType mode) => LogConsole.SetStackTraceLogType(level.ToLogType(), mode);
}
