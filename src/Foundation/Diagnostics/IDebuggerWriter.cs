namespace VovUzorudid.Diagnostics;

/// <summary>Receives the log lines at or above the current log level.</summary>
public interface IDebuggerWriter
{
    void Log(LogLevel level, string message);

    void SetStackTraceLogType(LogLevel level, StackTraceLogType mode) { }
}
