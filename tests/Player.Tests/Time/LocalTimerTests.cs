using Coppermere.Loop;
using Utility;
using Timer = Utility.Timer;

namespace Coppermere.Player.Tests;

public sealed class LocalTimerTests : NewPlayer
{
    private const string Key = "heart";

    [Test]
    public void Timer_continues_after_a_restart_and_is_removed_when_it_has_ended()
    {
        LocalTimerManager.AddTimeToTimer(Key, 10);
        LocalTimerManager.AddTimeToTimer(Key, 30);
        Restart();
        Assert.That(LocalTimerManager.GetTimer(Key)!.Span.TotalMinutes, Is.EqualTo(40));

        Pass(minutes: 41);
        Assert.That(LocalTimerManager.IsRunning(Key), Is.False);
        Assert.That(Preferences.Current.HasKey(Key), Is.False);
    }

    [Test]
    public void Listener_is_called_once_per_end_even_if_another_one_fails()
    {
        var listener = new Listener();
        LocalTimerManager.AddListener(Key, new Listener { Fails = true });
        LocalTimerManager.AddListener(Key, listener);
        _ = LocalTimerManager.Initialize();
        for (var ends = 1; ends <= 2; ends++)
        {
            LocalTimerManager.AddTimeToTimer(Key, 10);
            Loop.Step(1);
            Assert.That(listener.Ends, Is.EqualTo(ends - 1));
            Pass(minutes: 11);
            Loop.Step(1);
            Loop.Step(1);
            Assert.That(listener.Ends, Is.EqualTo(ends));
        }
    }

    [Test, Platform(Exclude = "Win", Reason = "The time zone can't be changed there.")]
    public void Timer_is_not_affected_by_the_start_of_daylight_saving_time()
    {
        TestTimeZone.Set("Europe/Berlin");
        try
        {
            Now = new(2030, 3, 31, 0, 45, 0, DateTimeKind.Utc); // a quarter of an hour before daylight saving time begins
            LocalTimerManager.AddTimeToTimer(Key, 30);
            Restart();
            Pass(minutes: 20);
            Assert.That((DateTimeWrapper.Now.Hour, LocalTimerManager.IsRunning(Key)), Is.EqualTo((3, true)));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }

    [Test]
    public void Setting_the_clock_back_gains_no_time()
    {
        var start = Now;
        LocalTimerManager.AddTimeToTimer(Key, 60);
        Assert.That(LeftAt(start.AddDays(-1)), Is.EqualTo(60));
        Assert.That(LeftAt(start.AddDays(-1).AddMinutes(10)), Is.EqualTo(55), "time has passed at half speed while the game was closed");
        Assert.That(LeftAt(start.AddMinutes(20)), Is.EqualTo(40), "the clock is correct again");

        double LeftAt(DateTime now)
        {
            Loop.App.Pause();
            Now = now;
            Restart();
            return LocalTimerManager.GetTimer(Key)!.Span.TotalMinutes;
        }
    }

    [TestCase("no JSON")]
    [TestCase("""{ "destTimeString": "soon" }""")]
    public void Damaged_timers_are_ignored(string stored)
    {
        Preferences.Current.SetString(Key, stored);
        Assert.That(LocalTimerManager.GetTimer(Key), Is.Null);
    }

    [TestCase("1.00:00:00", TimerDisplayFormat.Reward, "1 Day")]
    [TestCase("2.00:00:00", TimerDisplayFormat.Reward, "2 Days")]
    [TestCase("2.03:00:00", TimerDisplayFormat.Reward, "2d 3h ")]
    [TestCase("03:05:00", TimerDisplayFormat.Reward, "3h 05m")]
    [TestCase("00:00:45.1234567", TimerDisplayFormat.Reward, "45s")]
    [TestCase("00:29:05", TimerDisplayFormat.Heart, "29:05")]
    [TestCase("1.00:05:00", TimerDisplayFormat.Heart, "1D 00:05:00")]
    [TestCase("01:02:00", TimerDisplayFormat.Heart, "01:02:00")]
    [TestCase("1.02:03:04", TimerDisplayFormat.Event, "1D 02h")]
    [TestCase("1.02:03:04", TimerDisplayFormat.Default, "1D 02:03:04")]
    public void Remaining_time_is_formatted_for_its_place(string span, TimerDisplayFormat format, string shown) =>
        Assert.That(LocalTimerManager.ToString(TimeSpan.Parse(span), format), Is.EqualTo(shown));

    private sealed class Listener : ITimerEndListener
    {
        public int Ends { get; private set; }
        public bool IsEventInvoked { get; set; }
        public bool Fails { get; init; }

        public void OnTimerEnd(string timerKey, Timer timer)
        {
            if (Fails) throw new InvalidOperationException("listener");
            Ends++;
        }
    }
}
