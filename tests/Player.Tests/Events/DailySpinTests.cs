namespace Coppermere.Player.Tests;

public sealed class DailySpinTests : NewPlayer
{
    [Test]
    public void Each_day_brings_a_spin_to_who_has_none()
    {
        Assert.That(SpinAll(), Is.Zero, "the wheel opens later");
        PlayerInfo.Clear(25);
        Assert.That(SpinAll(), Is.EqualTo(1));
        Restart();
        Assert.That(SpinAll(), Is.Zero, "once a day");
        Pass(minutes: 12 * 60);
        Assert.That(SpinAll(), Is.EqualTo(1), "at midnight, while the wheel is open");
        DailySpinManager.AddSpinItem(Sales.SpinsInPack);
        Pass(minutes: 24 * 60);
        Assert.That(DailySpinManager.Instance.SpinCount, Is.EqualTo(Sales.SpinsInPack), "he has some");
    }

    [TestCase(24, false)]
    [TestCase(25, true)]
    public void Spins_that_were_won_elsewhere_wait_for_the_wheel(int won, bool canSpin)
    {
        PlayerInfo.Clear(won);
        DailySpinManager.AddSpinItem(2);
        Assert.That(DailySpinManager.Instance.CanSpin, Is.EqualTo(canSpin));
    }

    [Test]
    public void The_prize_is_booked_with_the_spin()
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
    public void Coins_of_the_season_buy_one_spin(int coins, int month, int spins)
    {
        Now = new(2023, month, 1, 12, 0, 0, DateTimeKind.Utc);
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
