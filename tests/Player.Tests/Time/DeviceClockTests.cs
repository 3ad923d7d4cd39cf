using Utility;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class DeviceClockTests : NewPlayer
{
    private const double Hour = 60;
    private const double Day = 24 * Hour;

    [TestCase(5 * Hour)]
    [TestCase(365 * Day)]
    public void Correcting_a_fast_clock_neither_costs_nor_gains_a_day(double ahead)
    {
        var reward = DailyRewardManager.ReceiveTodayReward();
        Pass(ahead);
        DailyRewardManager.ReceiveTodayReward();
        RewardVideo.Receive(0);
        HeartSystem.HeartManager.AddInfiniteHeartTime(60);
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now));

        Loop.App.Pause();
        Pass(-ahead);
        Restart();
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now.AddMinutes(ahead)), "the clock may be wrong for only a moment");
        for (var minutes = 0; minutes <= Hour; minutes += 5)
        {
            Pass(minutes: 5);
            _ = DateTimeWrapper.NowUtc;
            Pass(minutes: -0.01); // the clock may go back a little, because time servers only send whole seconds
            _ = DateTimeWrapper.NowUtc;
        }
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now).Within(1).Seconds);
        Assert.That((DailyRewardManager.DidReceivedCurrentReward, RewardVideo.TodayWatchCount), Is.EqualTo((true, 1)), "both count as today's");
        Assert.That(HeartSystem.HeartManager.GetInfiniteHeartTimer()!.Span.TotalMinutes, Is.EqualTo(60 - Hour / 2).Within(6), "half of the hour has passed");
        Pass(Day);
        Assert.That((DailyRewardManager.DidReceivedCurrentReward, RewardVideo.TodayWatchCount), Is.EqualTo((false, 0)));
        Assert.That(DailyRewardManager.ReceiveTodayReward(), Is.Not.EqualTo(reward), "the round continues");
    }

    [TestCase(true, 0)]
    [TestCase(false, 3600)]
    public void Time_travel_continues_after_a_restart_only_for_testers(bool isDeploy, long seconds)
    {
        Loop.GetSingleton<DeviceClock>().TimeDiff = 3600;
        Restart();
        Define.IsDeploy = isDeploy;
        Loop.GetSingleton<DeviceClock>().RestoreTimeTravel();
        Assert.That(Loop.GetSingleton<DeviceClock>().TimeDiff, Is.EqualTo(seconds));
    }

    [Test]
    public void Clock_that_was_set_back_is_adopted_at_most_once_a_week()
    {
        var start = Now;
        Assert.That(new[] { 1, 2, 7, 8 }.Select(IsAdoptedOn), Is.EqualTo(new[] { true, false, false, true }));

        bool IsAdoptedOn(int day)
        {
            Now = start.AddDays(day).AddHours(6);
            _ = DateTimeWrapper.NowUtc;
            Now = start.AddDays(day);
            _ = DateTimeWrapper.NowUtc;
            Pass(Hour);
            return DateTimeWrapper.NowUtc == Now;
        }
    }

    [Test]
    public void Time_from_a_server_is_adopted_at_once()
    {
        _ = DateTimeWrapper.NowUtc;
        Loop.GetSingleton<DeviceClock>().IsCertain = () => true;
        foreach (var minutes in new[] { -Day, -Day, Day, -Hour })
        {
            Pass(minutes);
            Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now));
        }
    }

    [Test]
    public void Countdown_to_midnight_is_correct_after_a_clock_correction()
    {
        Loop.GetSingleton<DeviceClock>().IsCertain = () => true;
        Pass(13 * Hour); // until one o'clock on the next day
        Tomorrow.Start();
        _ = LocalTimerManager.Initialize();
        Pass(-2 * Hour);
        Loop.Step(1);
        Assert.That(LocalTimerManager.GetTimer(Tomorrow.TimerKey)!.Span.TotalHours, Is.EqualTo(1));
    }

    [Test, Platform(Exclude = "Win", Reason = "The time zone can't be changed there.")]
    public void New_time_zone_applies_when_the_game_is_resumed()
    {
        try
        {
            Assert.That(DateTimeWrapper.Now.Hour, Is.EqualTo(12));
            Loop.App.Pause();
            Environment.SetEnvironmentVariable("TZ", "Asia/Tokyo");
            Loop.App.Resume();
            Assert.That(DateTimeWrapper.Now.Hour, Is.EqualTo(21));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }

    [Test]
    public void Pause_between_offers_does_not_depend_on_the_time_zone()
    {
        try
        {
            TestTimeZone.Set("Europe/Berlin");
            DontGiveUp.Instance.SetClosed();
            BundleOffers.SetDidShowNow(BundleOffers.Weekend);
            TestTimeZone.Set("America/Los_Angeles");
            Assert.That(DontGiveUp.Instance.IsAvailable(level: 1), Is.False);
            Pass(minutes: 16);
            Assert.That((DontGiveUp.Instance.IsAvailable(level: 1), PreferencesHelper.GetDidWithinTime("BUNDLE_SHOW_DATETIME_any", TimeSpan.FromMinutes(15))),
                Is.EqualTo((true, false)));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }
}
