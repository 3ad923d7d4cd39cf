using System.Globalization;
using Ostrel;
using Tarnwick;
using VovUzorudid.Crashes;
using VovUzorudid.Diagnostics;

namespace Coppermere.Services.Tests;

public sealed class CrashReportTests : ServicesFixture
{
    private string _folder;
    private CrashlyticsInitializer _crashes;

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        _crashes = new(new CrashFiles(_folder));
        Debugger.DebuggerInitializer = new DebuggerInitializer();
        Debugger.OnSendAllowedLog += _crashes.OnSendAllowedLog;
    }

    [TearDown]
    public void Close()
    {
        Debugger.OnSendAllowedLog -= _crashes.OnSendAllowedLog;
        Debugger.DebuggerInitializer = null;
    }

    [Test]
    public void Crash_reports_include_the_log_and_require_consent()
    {
        Fail("too early");
        Platform.IsTOSAgreed = true;
        Debugger.Info("Level 3 is won.");
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        Fail($"no crate in {home}/game");
        Platform.IsTOSAgreed = false;
        Fail("too late");
        var report = File.ReadAllText(Directory.GetFiles(_folder).Single());
        Assert.That(report, Does.Contain("no crate in ~/game").And.Contain(nameof(Fail)).And.Contain("Level 3 is won.").And.Not.Contain("too"));
    }

    [Test]
    public void Number_of_crash_reports_is_limited()
    {
        Platform.IsTOSAgreed = true;
        for (var run = 0; run < 5; run++)
        {
            CultureInfo.CurrentCulture = new(run < 4 ? "en-US" : "fa-IR"); // the last run uses a calendar in which the year is different
            var crashes = new CrashlyticsInitializer(new CrashFiles(_folder));
            for (var frame = 0; frame < 50; frame++) crashes.OnSendAllowedLog(LogLevel.Assert, $"run {run}");
        }
        var reports = Directory.GetFiles(_folder).Order(StringComparer.Ordinal).ToArray();
        Assert.That(reports, Has.Length.InRange(2, 20));
        Assert.That(File.ReadAllText(reports[^1]), Does.Contain("run 4"));
    }

    [TestCase("hangs", 1)]
    [TestCase("plays", 0)]
    [TestCase("is paused", 0)]
    public void Hanging_game_is_reported_once(string game, int reports)
    {
        Platform.IsTOSAgreed = true;
        var reportFile = Path.Combine(_folder, "hang", "report");
        var watchdog = new Watchdog(Loop, reportFile);
        Loop.Step();
        if (game == "is paused") Loop.App.Pause();
        Guarded.Call("the oven", _ =>
        {
            for (var second = 0; second < 30; second++)
            {
                if (game == "plays" && second % 8 == 0) Loop.Step();
                watchdog.Check();
            }
        });
        Assert.That(Directory.GetFiles(_folder), Has.Length.EqualTo(reports));
        Assert.That(new Watchdog(Loop, reportFile).TakeReport(), reports > 0 ? Does.Contain("the oven") : Is.Null);
        Assert.That(watchdog.TakeReport(), Is.Null, "the report is returned only once");
    }

    [Test]
    public void Hang_report_is_deleted_when_the_game_recovers()
    {
        var watchdog = new Watchdog(Loop, Path.Combine(_folder, "hang", "report"));
        for (var second = 0; second < 12; second++)
        {
            if (second is 0 or 11) Loop.Step();
            watchdog.Check();
        }
        Assert.That(watchdog.TakeReport(), Is.Null);
    }

    private static void Fail(string message) => Guarded.Call("", _ => throw new InvalidOperationException(message));

    [TearDown]
    public void ClearErrors() => TakeErrors();
}
