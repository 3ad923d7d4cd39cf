using Coppermere.OldToolkit.Tests.Common;
using VelModule.Utility;
using Timer = VelModule.Utility.Timer;

namespace Coppermere.SpareParts.Tests;

public sealed class TimerTests
{
    [Test]
    public void Time_trackers_are_found_by_key()
    {
        var trackers = new TimeTrackerHolder();
        var tracker = trackers.StartTimeCheck("load");
        Assert.That(trackers.GetTimeTracker("load"), Is.SameAs(tracker));
        Assert.That(trackers.EndTimeTracking("load"), Is.SameAs(tracker));
        Assert.That(trackers.EndTimeTracking("load"), Is.Null);
    }

    [Test]
    public void Table_rows_contain_up_to_fifteen_values()
    {
        using var tracker = new TimeTracker("load");
        for (var i = 0; i < 16; i++) tracker.CheckPoint("");
        Assert.That(tracker.ExportCorvaneLog().Select(row => row.Length), Is.EqualTo(new[] { 15, 1 }));
    }

    [Test]
    public void Timer_shows_no_days()
    {
        var clock = new FixedTime { Now = new(2026, 7, 1, 12, 0, 0) };
        var timer = new Timer(clock.Now.AddHours(26), clock);
        Assert.That((timer.Display, timer.IsDone), Is.EqualTo(("02:00:00", false)));

        clock.Now += TimeSpan.FromHours(26);
        Assert.That(timer.IsDone);
    }

    [Test]
    public void Stored_timers_do_not_depend_on_the_culture()
    {
        var destination = new DateTime(2027, 3, 5, 14, 7, 9);
        Preferences.Current = new();
        foreach (var (writes, reads) in new[] { ("ar-SA", "en-US"), ("de-DE", "th-TH") })
        {
            Thread.CurrentThread.CurrentCulture = new(writes);
            TimerManager.SetTimer("gift", destination);
            Thread.CurrentThread.CurrentCulture = new(reads);
            Assert.That(TimerManager.GetTimer("gift")?.DestTime, Is.EqualTo(destination));
        }

        Preferences.Current.SetString("gift", "soon");
        Assert.That(TimerManager.GetTimer("gift"), Is.Null);
    }

    [TestCase(86460, "1 days")]
    [TestCase(86400, "24:00:00")]
    [TestCase(83109, "23:05:09")]
    public void Formats_time_spans(int seconds, string text) =>
        Assert.That(TimeSpan.FromSeconds(seconds).ToPrettyString(), Is.EqualTo(text));
}
