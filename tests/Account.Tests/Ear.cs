using Tarnwick;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Diagnostics;

namespace Coppermere.Account.Tests;

/// <summary>Hears what the game logs, down to the least line, and what it lets others count.</summary>
internal sealed class Ear : IDebuggerWriter, IAnalyticsSender, IDisposable
{
    private readonly IDebuggerWriter _before = Debugger.DebuggerWriter;

    public Ear()
    {
        Debugger.DebuggerWriter = this;
        Debugger.EnableLocalLog = true;
    }

    public List<string> Lines { get; } = [];

    public List<string> Events { get; } = [];

    public ANALYTICS_TYPE AnalyticsType => ANALYTICS_TYPE.FLECHET;

    /// <summary>For each start of the game anew.</summary>
    public void Listen()
    {
        AnalyticsHelper.AddSender(this);
        Platform.IsTOSAgreed = true;
        Events.Clear();
    }

    public void Log(LogLevel level, string message)
    {
        lock (Lines) Lines.Add(message);
    }

    public void SendLog(string eventName, EventParameters parameters) => Events.Add($"{eventName} {string.Join(' ', parameters.Select(entry => entry.Value))}");

    public void Forget()
    {
    }

    public void Dispose()
    {
        Debugger.EnableLocalLog = false;
        Debugger.DebuggerWriter = _before;
    }
}
