using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Keeps the errors that are logged while it lives: work that nobody awaits fails nowhere else.</summary>
public sealed class ErrorLog : IDebuggerWriter, IDisposable
{
    private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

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
        Debugger.DebuggerWriter = _before;
    }

    // Threads that an earlier test has left write here too.
    private void KeepError(string text, LogKind kind)
    {
        if (kind is not (LogKind.Log or LogKind.Warning)) Errors.Enqueue(text);
    }
}
