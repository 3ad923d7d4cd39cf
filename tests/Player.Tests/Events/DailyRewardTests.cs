using System.Globalization;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class DailyRewardTests : NewPlayer
{
    private const double Day = 24 * 60;

    [Test]
    public void Each_day_in_a_row_brings_the_next_gift_and_a_missed_one_the_first()
    {
        Assert.That(Claim(), Is.EqualTo("liner"));
        Assert.That(Claim(), Is.Null, "once a day");
        foreach (var gift in new[] { "hammer", "bomb", "hmissile", "rainbow", "vmissile", "swap", "liner", "hammer" })
        {
            Pass(Day);
            Restart();
            Restart(); // however often the game is opened
            Assert.That(Claim(), Is.EqualTo(gift));
        }
        Pass(2 * Day);
        Assert.That(Claim(), Is.EqualTo("liner"));
    }

    [TestCase(25, "hammer", Description = "the next day at home, and the one after that here")]
    [TestCase(49, "liner")]
    public void Who_flies_over_the_date_line_has_missed_no_day(int hours, string gift)
    {
        try
        {
            Whereabouts.GoTo("America/Los_Angeles");
            Claim();
            Whereabouts.GoTo("Australia/Sydney");
            Pass(hours * 60);
            Assert.That(Claim(), Is.EqualTo(gift));
        }
        finally
        {
            Whereabouts.GoTo();
        }
    }

    [TestCase("2029-12-01", "liner", Description = "the same day of another month")]
    [TestCase("2029-12-31", "rainbow")]
    [TestCase("2030-01-01", null)]
    public void What_was_received_elsewhere_counts_by_its_whole_date(string day, string? gift)
    {
        DailyRewardManager.Instance.LoadData(new() { ldrg = DateTime.Parse(day, CultureInfo.InvariantCulture), drs = 3 });
        Assert.That(Claim(), Is.EqualTo(gift));
    }

    [TestCase(79, 89)]
    [TestCase(80, 80)]
    public void Only_who_has_few_coins_gets_some(int before, int after)
    {
        Wallet.Gain("coin", before, "test");
        DailyRewardManager.ReceiveTodayReward();
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("liner")), Is.EqualTo((after, 1)));
    }

    [TestCase(1, "hammer")]
    [TestCase(0, null)]
    public void The_day_that_earlier_versions_have_stored_counts(int daysAgo, string? gift)
    {
        PreferencesHelper.SetDateTime("DAILY_REWARD_LAST_RECEIVED_DATE", DateTimeWrapper.Today.AddDays(-daysAgo));
        Assert.That((Claim(), Claim()), Is.EqualTo((gift, (string?)null)));
    }

    [Test]
    public void Who_has_seen_a_gift_before_a_wrong_clock_was_put_right_finds_the_next_one_tomorrow()
    {
        Loop.The<DeviceClock>().IsCertain = () => true;
        var seen = DateTimeWrapper.Today;
        Pass(-30 * Day);
        Assert.That(DateTimeWrapper.Today, Is.LessThan(seen));
        Assert.That(DailyRewardManager.Receive(seen), Is.Not.Empty);
        Assert.That(Claim(), Is.Null);
        Pass(Day);
        Assert.That(Claim(), Is.EqualTo("hammer"));
    }

    private static string? Claim() => DailyRewardManager.ReceiveTodayReward() is [var gift, ..] ? gift.ItemId : null;
}
