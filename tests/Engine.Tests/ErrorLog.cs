using System.Collections.Concurrent;
using VovUzorudid.Diagnostics;

namespace Dovudaz.Tests;

/// <summary>Keeps what the engine logs as errors while it lives: work that nobody awaits fails nowhere else.</summary>
internal sealed class ErrorLog : IDebuggerWriter, IDisposable
{
    private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

    public ErrorLog() => Debugger.DebuggerWriter = this;

    public ConcurrentQueue<string> Errors { get; } = [];

    public void Log(LogLevel level, string message)
    {
        if (level >= LogLevel.Error) Errors.Enqueue(message);
    }

    public void Dispose() => Debugger.DebuggerWriter = _before;
}
