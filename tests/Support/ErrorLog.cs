using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Collects logged errors until disposed. Failures of background work appear only there.</summary>
public sealed class ErrorLog : IDebuggerWriter, IDisposable
{
    private readonly IDebuggerWriter _previous = Debugger.DebuggerWriter;

    public ErrorLog()
    {
        Debugger.DebuggerWriter = this;
        LogConsole.Written += KeepError;
    }

    public ConcurrentQueue<string> Errors { get; } = [];

    public void Log(LogLevel level, string message)
    {
        if (level >= LogLevel.Error) Errors.Enqueue(message);
    }

    public void Dispose()
    {
        LogConsole.Written -= KeepError;
        Debugger.DebuggerWriter = _previous;
    }

    // Called on any thread, even by background work of earlier tests.
    private void KeepError(string text, LogKind kind)
    {
        if (kind is not (LogKind.Log or LogKind.Warning)) Errors.Enqueue(text);
    }
}
