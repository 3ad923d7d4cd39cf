using HeartSystem;
using Utility;

namespace Coppermere.Player.Tests;

public sealed class HeartManagerTests : NewPlayer
{
    [Test]
    public void One_life_is_restored_every_half_hour_even_while_the_game_is_closed()
    {
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(5));
        HeartManager.UseHeart(1, "test");
        Pass(minutes: 10);
        HeartManager.UseHeart(2, "test");
        Pass(minutes: 19);
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(2), "the second use doesn't restart the countdown of the first");
        Restart();
        Pass(minutes: 32);
        Assert.That((HeartManager.GetHeart(), HeartManager.GetHeart(), HeartManager.GetHeart()), Is.EqualTo((3, 4, 4)));
        Assert.That((HeartManager.GetHeartFullTime()! - DateTimeWrapper.NowUtc).Value.TotalMinutes, Is.EqualTo(29));
        Assert.That(HeartManager.GetTodayUseHeart(), Is.EqualTo(3));
    }

    [Test]
    public void Correcting_a_fast_clock_does_not_delay_lives()
    {
        Loop.GetSingleton<DeviceClock>().TimeDiff = 1_000_000;
        HeartManager.GetHeart();
        HeartManager.UseHeart(2, "test");
        Loop.GetSingleton<DeviceClock>().TimeDiff = 0;
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(3));
        Pass(minutes: 31);
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(4));
    }

    [Test]
    public void Added_lives_stop_at_the_maximum()
    {
        HeartManager.GetHeart();
        HeartManager.UseHeart(1, "test");
        HeartManager.AddHeart(3, "test");
        Assert.That((HeartManager.GetHeart(), HeartManager.IsFull), Is.EqualTo((5, true)));
    }

    [Test]
    public void Unlimited_lives_are_not_used_up()
    {
        HeartManager.GetHeart();
        RewardManager.GiveReward(RewardInfo.InfiniteHeart(60), "test");
        HeartManager.UseHeart(5, "test");
        Assert.That((HeartManager.GetHeart(), HeartManager.GetTodayUseHeart()), Is.EqualTo((5, 0)));
        Pass(minutes: 61);
        HeartManager.UseHeart(5, "test");
        Assert.That(HeartManager.CanUseHeart(1), Is.False);
    }

    [Test]
    public void Higher_maximum_of_lives_ends_after_its_time()
    {
        HeartManager.GetHeart();
        foreach (var minutes in (int[])[40, 20]) RewardManager.GiveReward(new(RewardType.COUNT, "heart_max_7", minutes), "test");
        HeartManager.SetMaxHeart("test");
        Pass(minutes: 59);
        HeartManager.UpdateTimer();
        Assert.That(HeartManager.GetHeart(), Is.EqualTo(7));
        Pass(minutes: 2);
        HeartManager.UpdateTimer();
        Assert.That((HeartManager.GetHeart(), HeartManager.GetHeartTimer()!.IsDone), Is.EqualTo((5, true)));
    }

    [TestCase(0)] // 0 if no maximum was ever stored
    [TestCase(1000)]
    public void Invalid_maximum_of_lives_counts_as_the_usual_one(int stored)
    {
        HeartManager.SetBonusMaxHeartTimer(DateTimeWrapper.Now.AddHours(1), stored);
        HeartManager.UpdateTimer();
        Assert.That((HeartManager.GetMaxHeart(), HeartManager.GetHeart()), Is.EqualTo((5, 5)));
    }
}
