using VelModule.Utility;
using VovUzorudid.Diagnostics;

namespace Coppermere.Foundation.Tests;

public sealed class TimeTests
{
    private readonly ManualClock _clock = new();

    [Test]
    public void Log_shows_the_duration_of_each_step()
    {
        using var tracker = new TimeTracker("load", _clock);
        _clock.Now += TimeSpan.FromMilliseconds(100);
        tracker.CheckPoint("sounds");
        _clock.Now += TimeSpan.FromMilliseconds(150);
        tracker.CheckPoint("levels");
        tracker.Stop();
        _clock.Now += TimeSpan.FromSeconds(1);

        Assert.That((tracker.TimeTraces[^1].ElapsedTime, tracker.TotalElapsedTime), Is.EqualTo((150, 250)));
        Assert.That(tracker.ExportDebugLog(), Is.EqualTo(
            "TimeTracker_load\n 100 | 150 \n\n[Detailed]\n[1] sounds: 100ms\n[2] levels: 150ms\n"));
    }

    [Test]
    public void Log_has_ten_steps_per_line()
    {
        using var tracker = new TimeTracker("load", _clock);
        for (var i = 0; i < 12; i++) tracker.CheckPoint("");

        Assert.That(tracker.ExportDebugLog().Split('\n').Skip(1).Take(3).Select(line => line.Count(c => c == '0')),
            Is.EqualTo(new[] { 10, 2, 0 }));
    }

    [TestCase(1250, null)]
    [TestCase(1251, "SecondWarn The process took more than 1250 ms.")]
    [TestCase(2500, "SecondWarn The process took more than 1250 ms.")]
    [TestCase(2501, "FistWarn The process took more than 2500 ms.")]
    public void Slow_step_is_logged_once(int milliseconds, string? warning)
    {
        List<string> lines = [];
        LogConsole.Written += Record;
        using (new ANRLoggingTimeTracker("load", _clock)) _clock.Now += TimeSpan.FromMilliseconds(milliseconds);
        LogConsole.Written -= Record;
        Assert.That(lines, warning is null ? Is.Empty : Has.One.EndsWith($"_load_{warning}"));

        void Record(string text, LogKind kind) => lines.Add(text);
    }

    [Test]
    public void Step_without_checkpoints_is_logged_in_one_line()
    {
        using var tracker = new ANRLoggingTimeTracker("load", _clock);
        _clock.Now += TimeSpan.FromMilliseconds(70);
        Assert.That(tracker.ExportDebugLog(), Is.EqualTo("TimeTracker_load : Total 70ms"));
        foreach (var step in (string[])["sounds", "levels"]) tracker.CheckPoint(step);
        Assert.That(tracker.ExportDebugLog(), Does.StartWith("TimeTracker_load : Total 70ms\n 70 | 0 \n"));
    }

    private sealed class ManualClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 7, 1, 12, 0, 0, TimeSpan.Zero);

        public override TimeZoneInfo LocalTimeZone => TimeZoneInfo.Utc;

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => Now;

        public override long GetTimestamp() => Now.Ticks;
    }
}
