using System.Globalization;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class DailyRewardTests : NewPlayer
{
    private const double Day = 24 * 60;

    [Test]
    public void Rewards_advance_each_day_and_restart_after_a_missed_day()
    {
        Assert.That(Claim(), Is.EqualTo("liner"));
        Assert.That(Claim(), Is.Null, "once a day");
        foreach (var reward in new[] { "hammer", "bomb", "hmissile", "rainbow", "vmissile", "swap", "liner", "hammer" })
        {
            Pass(Day);
            Restart();
            Restart(); // opening the game several times makes no difference
            Assert.That(Claim(), Is.EqualTo(reward));
        }
        Pass(2 * Day);
        Assert.That(Claim(), Is.EqualTo("liner"));
    }

    [TestCase(25, "hammer", Description = "one day later in Los Angeles, but two days later in Sydney")]
    [TestCase(49, "liner")]
    public void Crossing_the_date_line_does_not_count_as_a_missed_day(int hours, string reward)
    {
        try
        {
            TestTimeZone.Set("America/Los_Angeles");
            Claim();
            TestTimeZone.Set("Australia/Sydney");
            Pass(hours * 60);
            Assert.That(Claim(), Is.EqualTo(reward));
        }
        finally
        {
            TestTimeZone.Set();
        }
    }

    [TestCase("2029-12-01", "liner", Description = "the same day of another month")]
    [TestCase("2029-12-31", "rainbow")]
    [TestCase("2030-01-01", null)]
    public void Reward_from_another_device_counts_by_its_full_date(string day, string? reward)
    {
        DailyRewardManager.Instance.LoadData(new() { ldrg = DateTime.Parse(day, CultureInfo.InvariantCulture), drs = 3 });
        Assert.That(Claim(), Is.EqualTo(reward));
    }

    [TestCase(79, 89)]
    [TestCase(80, 80)]
    public void Coins_are_only_given_to_players_with_few_coins(int before, int after)
    {
        Wallet.Gain("coin", before, "test");
        DailyRewardManager.ReceiveTodayReward();
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("liner")), Is.EqualTo((after, 1)));
    }

    [TestCase(1, "hammer")]
    [TestCase(0, null)]
    public void Last_reward_from_an_earlier_version_counts(int daysAgo, string? reward)
    {
        PreferencesHelper.SetDateTime("DAILY_REWARD_LAST_RECEIVED_DATE", DateTimeWrapper.Today.AddDays(-daysAgo));
        Assert.That((Claim(), Claim()), Is.EqualTo((reward, (string?)null)));
    }

    [Test]
    public void Reward_that_was_shown_before_a_clock_correction_counts_for_today()
    {
        Loop.GetSingleton<DeviceClock>().IsCertain = () => true;
        var seen = DateTimeWrapper.Today;
        Pass(-30 * Day);
        Assert.That(DateTimeWrapper.Today, Is.LessThan(seen));
        Assert.That(DailyRewardManager.Receive(seen), Is.Not.Empty);
        Assert.That(Claim(), Is.Null);
        Pass(Day);
        Assert.That(Claim(), Is.EqualTo("hammer"));
    }

    private static string? Claim() => DailyRewardManager.ReceiveTodayReward() is [var reward, ..] ? reward.ItemId : null;
}
