using VovUzorudid.Diagnostics;

namespace Coppermere.Foundation.Tests;

public sealed class DebuggerTests
{
    private readonly List<string> _console = [];
    private readonly List<string> _remote = [];
    private readonly Gate _gate = new();

    [SetUp]
    public void Listen()
    {
        _console.Clear();
        _remote.Clear();
        _gate.Blocked = false;
        Debugger.EnableLocalLog = false;
        Debugger.DebuggerInitializer = _gate;
        Debugger.OnRuntimeMethodLoad(() => 120);
        LogConsole.Written += Record;
        Debugger.OnSendAllowedLog += RecordRemote;
    }

    [TearDown]
    public void StopListening()
    {
        LogConsole.Written -= Record;
        Debugger.OnSendAllowedLog -= RecordRemote;
        Debugger.DebuggerInitializer = null;
        Debugger.InitializeLogLevel();
    }

    [TestCase(LogLevel.Verbose, "", "Verbose M|120|x")]
    [TestCase(LogLevel.Info, "Log M|120|x", "Info M|120|x")]
    [TestCase(LogLevel.Warning, "Warning M|120|x", "Warning M|120|x")]
    [TestCase(LogLevel.Error, "Error M|120|x", "Error M|120|x")]
    public void Log_level_limits_the_console_but_not_the_remote_log(
        LogLevel level, string console, string remote)
    {
        Debugger.Log(level, "x");

        Assert.That(string.Join("; ", _console), Is.EqualTo(console));
        Assert.That(string.Join("; ", _remote), Is.EqualTo(remote));
    }

    [Test]
    public void Console_error_on_a_full_disk_is_ignored()
    {
        var console = Console.Out;
        Console.SetOut(new FullDisk());
        try
        {
            Debugger.Info("x");
        }
        finally
        {
            Console.SetOut(console);
        }
        Assert.That((_console.Count, _remote.Count), Is.EqualTo((1, 1)), "listeners still get the line");
    }

    [Test]
    public void Lines_from_other_threads_start_with_the_thread_number()
    {
        var id = 0;
        var thread = new Thread(() =>
        {
            id = Environment.CurrentManagedThreadId;
            Debugger.Info("x");
        });
        thread.Start();
        thread.Join();

        Assert.That(_console, Is.EqualTo(new[] { $"Log T{id}|x" }));
    }

    [Test]
    public void Without_consent_lines_go_only_to_the_console()
    {
        _gate.Blocked = true;
        Debugger.Verbose("x");
        Debugger.Info("x");
        Debugger.Assert(false, "x");

        Assert.That(_remote, Is.Empty);
        Assert.That(_console, Has.Count.EqualTo(2));
    }

    [Test]
    public void Failed_assertion_logs_its_location()
    {
        Debugger.Assert(true, "fine");
        Debugger.Assert(false, "tile not found");

        var line = _console.Single();
        Assert.That(line, Does.StartWith("Error [ASSERT]_tile_not_found\n").And.Contain(nameof(DebuggerTests)));
        Assert.That(line, Does.Not.Contain("Diagnostics.Debugger."));
        Assert.That(_remote.Select(line => line.Split(' ')[0]), Is.EqualTo(new[] { "Error", "Assert" }));
    }

    [Test]
    public void Silent_level_does_not_affect_the_remote_log()
    {
        Debugger.SetCurrentLogLevel(LogLevel.Silent);
        Debugger.Error("x");
        Debugger.Assert(false, "x");

        Assert.That(_console, Is.Empty);
        Assert.That(_remote, Has.Count.EqualTo(2));
    }

    private void Record(string text, LogKind kind) => _console.Add($"{kind} {text}");

    private void RecordRemote(LogLevel level, string text) => _remote.Add($"{level} {text}");

    private sealed class Gate : IDebuggerInitializer
    {
        public bool Blocked { get; set; }

        public bool IsDebuggerBlocked() => Blocked;
    }

    private sealed class FullDisk : StringWriter
    {
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
