namespace Coppermere.Player.Tests;

public sealed class SeasonShelfTests : NewPlayer, IPurchaseSheet
{
    private const string Spring = "NewSpringQuestManager 1 on 2023-02-27 2023-03-27";

    [Test]
    public async Task Each_season_bundle_unlocks_the_next_and_is_sold_once()
    {
        Open(Spring, new(2023, 3, 1));
        var (first, second, gift) = (SeasonShelf.Bundles[0], SeasonShelf.Bundles[1], SeasonShelf.Bundles[2]);
        Assert.That((SeasonShelf.GetUnlockCondition(first), SeasonShelf.GetUnlockCondition(second), SeasonShelf.TryTake(gift)),
            Is.EqualTo(((ShopItem?)null, first, false)));
        foreach (var bundle in (ShopItem[])[first, second]) await Tallyman.Purchase(bundle.Id);
        Restart();
        Assert.That(SeasonShelf.Bundles, Is.EqualTo(new[] { gift }));
        Assert.That((SeasonShelf.TryTake(gift), SeasonShelf.TryTake(gift), Wallet.GetItemCount("liner")), Is.EqualTo((true, false, 2 + 4 + 3)));
    }

    [Test]
    public async Task Completed_holiday_shelf_opens_the_next_and_both_return_after_a_year()
    {
        Open("HolidayQuestManager 1 on 2022-12-16 2023-01-01", new(2022, 12, 20));
        var (bought, bombs, stored) = (new List<string>(), 0, new List<int>());
        Wallet.Saved += () => stored.Add(Wallet.GetItemCount("bomb"));
        while (SeasonShelf.Bundles is [var next, ..])
        {
            bought.Add(next.Id);
            bombs += next.Rewards.Where(reward => reward.ItemId == "bomb").Sum(reward => reward.Count);
            stored.Clear();
            if (next.Price == 0) SeasonShelf.TryTake(next);
            else await Tallyman.Purchase(next.Id);
            Assert.That(stored, Is.Not.Empty.And.All.EqualTo(Wallet.GetItemCount("bomb")), "bundle and bonus are stored together");
        }
        Assert.That(bought, Is.EqualTo(new[] { "holiday1", "holiday2", "holidaybonus1", "holiday3", "holiday4", "holidaybonus2" }));
        Assert.That((Wallet.GetItemCount("bomb"), SeasonShelf.Bonus),
            Is.EqualTo((bombs + 5 + 8, (IReadOnlyList<RewardInfo>?)null)), "each shelf has given its bonus");

        var save = new UGD();
        SeasonShelf.SaveData(save);
        Preferences.Current = new();
        SeasonShelf.LoadData(save);
        Assert.That(SeasonShelf.Bundles, Is.Empty, "on another computer");
        Open("HolidayQuestManager 1 on 2023-12-16 2024-01-01", new(2023, 12, 20));
        Assert.That(SeasonShelf.Bundles, Has.Count.EqualTo(3));
    }

    [Test]
    public async Task Valentine_bundles_are_in_the_regular_shop()
    {
        Open("ValentineQuestManager 1 on 2023-02-06 2023-02-20", new(2023, 2, 14));
        await Tallyman.Purchase("valentine2");
        Assert.That(SeasonShelf.Bundles, Is.Empty);
        Assert.That(StoreShelf.Bundles.Select(bundle => bundle.Id).Take(3), Is.EqualTo(new[] { "ValentineCoinBundle", "valentine1", "valentine3" }));
    }

    [TestCase(119, 0)]
    [TestCase(120, 1)]
    [TestCase(250, 2)]
    public void Season_coins_buy_boosters_any_number_of_times(int coins, int bundles)
    {
        Open(Spring, new(2023, 3, 26));
        Wallet.Gain(Season.NewSpring.Coin, coins, "test");
        var bundle = SeasonCoinBundle.Current!;
        for (var tries = 0; tries <= bundles; tries++)
        {
            bundle.ForCoins!.TryToBuy();
            Restart();
        }
        Assert.That((Wallet.GetItemCount(Season.NewSpring.Coin), Wallet.GetItemCount("rainbow")), Is.EqualTo((coins - 120 * bundles, bundles)));

        Pass(minutes: 24 * 60);
        Wallet.Gain(Season.NewSpring.Coin, 120, "test");
        Assert.That((bundle.ForCoins!.TryToBuy(), SeasonCoinBundle.Current), Is.EqualTo((false, (ShopItem?)null)), "the season is over");
    }

    [Test]
    public void Purchases_of_old_New_Year_bundles_are_still_saved()
    {
        Open("NewYearQuestManager 1 on 2023-01-01 2023-01-16", new(2023, 1, 5));
        var save = new UGD();
        SeasonShelf.LoadData(new() { ["nyb2by"] = 2022, ["vb1by"] = 2022 });
        SeasonShelf.SaveData(save);
        Assert.That((save["nyb1by"], save["nyb2by"], save["vb1by"]), Is.EqualTo((0, 2022, 0)));
    }

    [Test]
    public void There_are_no_bundles_outside_of_seasons() => Assert.That(SeasonShelf.Bundles, Is.Empty);

    private void Open(string season, DateTime day)
    {
        EventDays.Plan(season);
        Now = day.ToUniversalTime();
        Restart();
        Tallyman.Initialize(new LocalStore(this));
    }

    Task<Reason> IPurchaseSheet.Ask(ShopItem item, string price) => Task.FromResult(Reason.None);
}
