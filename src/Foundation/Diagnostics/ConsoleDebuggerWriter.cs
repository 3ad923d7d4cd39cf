namespace VovUzorudid.Diagnostics;

public sealed class ConsoleDebuggerWriter : IDebuggerWriter
{
    /// <summary>A failed assertion is an error.</summary>
    public void Log(LogLevel level, string message) => LogConsole.Write(level == LogLevel.Assert ? LogKind.Error : level.ToLogType(), message);

    public void SetStackTraceLogType(LogLevel level, StackTraceLogType mode) => LogConsole.SetStackTraceLogType(level.ToLogType(), mode);
}
