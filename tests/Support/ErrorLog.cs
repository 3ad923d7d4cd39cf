using System.Collections.Concurrent;

namespace Coppermere.Support;

/// <summary>Keeps the errors that are logged while it lives: work that nobody awaits fails nowhere else.</summary>
public sealed class ErrorLog : IDebuggerWriter, IDisposable
{
    private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

    public ErrorLog()
    {
        Debugger.DebuggerWriter = this;
        LogConsole.Written += KeepException;
    }

    public ConcurrentQueue<string> Errors { get; } = [];

    public void Log(LogLevel level, string message)
    {
        if (level >= LogLevel.Error) Errors.Enqueue(message);
    }

    public void Dispose()
    {
        LogConsole.Written -= KeepException;
        Debugger.DebuggerWriter = _before;
    }

    private void KeepException(string text, LogKind kind) => Errors.Enqueue(text);
}
