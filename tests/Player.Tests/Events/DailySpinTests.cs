namespace Coppermere.Player.Tests;

public sealed class DailySpinTests : NewPlayer
{
    [Test]
    public void Players_without_spins_get_one_each_day()
    {
        Assert.That(SpinAll(), Is.Zero, "the wheel isn't unlocked yet");
        PlayerInfo.Clear(25);
        Assert.That(SpinAll(), Is.EqualTo(1));
        Restart();
        Assert.That(SpinAll(), Is.Zero, "once a day");
        Pass(minutes: 12 * 60);
        Assert.That(SpinAll(), Is.EqualTo(1), "at midnight, while the wheel is open");
        DailySpinManager.AddSpinItem(Sales.SpinsInPack);
        Pass(minutes: 24 * 60);
        Assert.That(DailySpinManager.Instance.SpinCount, Is.EqualTo(Sales.SpinsInPack), "no free spin while others are left");
    }

    [TestCase(24, false)]
    [TestCase(25, true)]
    public void Spins_from_other_events_wait_until_the_wheel_is_unlocked(int won, bool canSpin)
    {
        PlayerInfo.Clear(won);
        DailySpinManager.AddSpinItem(2);
        Assert.That(DailySpinManager.Instance.CanSpin, Is.EqualTo(canSpin));
    }

    [Test]
    public void Prize_is_stored_together_with_the_used_spin()
    {
        PlayerInfo.Clear(25);
        var before = Wallet.Inventory.ToDictionary(item => item.Id, item => item.Count);
        var prize = DailySpinManager.Instance.Spin()!;
        Restart();
        Assert.That(Wallet.GetItemCount(prize.ItemId), Is.EqualTo(before[prize.ItemId] + prize.Count));
    }

    [TestCase(19, 3, 0)]
    [TestCase(20, 3, 1)]
    [TestCase(20, 5, 0, Description = "the season is over")]
    public void Spins_can_be_bought_for_coins_of_the_season(int coins, int month, int spins)
    {
        EventDays.Plan("DailySpinManager 25 on", "NewSpringQuestManager 1 on 2023-02-27 2023-03-27");
        Now = Local(2023, month, 1);
        Restart();
        Wallet.Gain("newspring_coin_2023", coins, "test");
        Sales.SeasonSpin?.TryToBuy();
        Assert.That((Wallet.GetItemCount("dailyspin"), Wallet.GetItemCount("newspring_coin_2023")), Is.EqualTo((spins, coins - 20 * spins)));
    }

    private static int SpinAll()
    {
        var spins = 0;
        while (DailySpinManager.Instance.Spin() is not null) spins++;
        return spins;
    }
}
