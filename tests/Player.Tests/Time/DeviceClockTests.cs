using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class DeviceClockTests : NewPlayer
{
    private const double Hour = 60;
    private const double Day = 24 * Hour;

    [TestCase(5 * Hour)]
    [TestCase(365 * Day)]
    public void A_clock_that_was_ahead_once_costs_no_day_and_wins_none(double ahead)
    {
        var gift = DailyRewardManager.ReceiveTodayReward();
        Pass(ahead);
        DailyRewardManager.ReceiveTodayReward();
        RewardVideo.Receive(0);
        HeartSystem.HeartManager.AddInfiniteHeartTime(60);
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now));

        Loop.App.Pause();
        Pass(-ahead);
        Restart();
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now.AddMinutes(ahead)), "it may be wrong for a moment only");
        for (var minutes = 0; minutes <= Hour; minutes += 5)
        {
            Pass(minutes: 5);
            _ = DateTimeWrapper.NowUtc;
            Pass(minutes: -0.01); // servers tell whole seconds
            _ = DateTimeWrapper.NowUtc;
        }
        Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now).Within(1).Seconds);
        Assert.That((DailyRewardManager.DidReceivedCurrentReward, RewardVideo.TodayWatchCount), Is.EqualTo((true, 1)), "it counts as today's");
        Assert.That(HeartSystem.HeartManager.GetInfiniteHeartTimer()!.Span.TotalMinutes, Is.EqualTo(60 - Hour / 2).Within(6), "half of the hour has passed");
        Pass(Day);
        Assert.That((DailyRewardManager.DidReceivedCurrentReward, RewardVideo.TodayWatchCount), Is.EqualTo((false, 0)));
        Assert.That(DailyRewardManager.ReceiveTodayReward(), Is.Not.EqualTo(gift), "the round goes on");
    }

    [TestCase(true, 0)]
    [TestCase(false, 3600)]
    public void Only_testers_stay_where_they_have_travelled(bool isDeploy, long seconds)
    {
        Loop.The<DeviceClock>().TimeDiff = 3600;
        Restart();
        Define.IsDeploy = isDeploy;
        Loop.The<DeviceClock>().ContinueJourney();
        Assert.That(Loop.The<DeviceClock>().TimeDiff, Is.EqualTo(seconds));
    }

    [Test]
    public void A_clock_is_turned_back_once_a_week_at_most()
    {
        var start = Now;
        Assert.That(new[] { 1, 2, 7, 8 }.Select(TurnBackOn), Is.EqualTo(new[] { true, false, false, true }));

        bool TurnBackOn(int day)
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
    public void A_server_on_another_computer_is_believed_at_once()
    {
        _ = DateTimeWrapper.NowUtc;
        Loop.The<DeviceClock>().IsCertain = () => true;
        foreach (var way in new[] { -Day, -Day, Day, -Hour })
        {
            Pass(way);
            Assert.That(DateTimeWrapper.NowUtc, Is.EqualTo(Now));
        }
    }

    [Test]
    public void A_short_rest_is_short_wherever_the_player_flies()
    {
        try
        {
            Whereabouts.GoTo("Europe/Berlin");
            DontGiveUp.Instance.SetClosed();
            BundleOffers.SetDidShowNow(BundleOffers.Weekend);
            Whereabouts.GoTo("America/Los_Angeles");
            Assert.That(DontGiveUp.Instance.IsAvailable(level: 1), Is.False);
            Pass(minutes: 16);
            Assert.That((DontGiveUp.Instance.IsAvailable(level: 1), PreferencesHelper.GetDidWithinTime("BUNDLE_SHOW_DATETIME_any", TimeSpan.FromMinutes(15))),
                Is.EqualTo((true, false)));
        }
        finally
        {
            Whereabouts.GoTo();
        }
    }
}
