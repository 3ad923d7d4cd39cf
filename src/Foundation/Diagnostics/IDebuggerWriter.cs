namespace VovUzorudid.Diagnostics;

/// <summary>Where lines at or above the threshold go.</summary>
public interface IDebuggerWriter
{
    void Log(LogLevel level, string message);

    void SetStackTraceLogType(LogLevel level, StackTraceLogType mode) { }
}
