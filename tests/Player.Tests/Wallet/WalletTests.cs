namespace Coppermere.Player.Tests;

public sealed class WalletTests : NewPlayer
{
    [Test]
    public void Events_are_raised_for_every_change_and_separately_for_gains()
    {
        var (changes, gains) = (new List<(string, int)>(), new List<(string, int)>());
        Wallet.ItemChangedCallback += (item, change) => changes.Add((item.Id, change));
        Wallet.ItemGainedCallback += (item, change) => gains.Add((item.Id, change));
        Wallet.Gain("coin", 10, "test");
        Assert.That((Wallet.Use("hammer", 5, "test"), Wallet.Use("hammer", 1, "test")), Is.EqualTo((true, false)), "the player has only 3");
        Wallet.LoadData(new() { iitem = new() { ["coin"] = Wallet.GetItemCount("coin"), ["level_control"] = 20, ["unknown"] = 1 } });
        Assert.That(changes, Is.EqualTo(new[] { ("coin", 10), ("hammer", -5), ("level_control", 20) }));
        Assert.That(gains, Is.EqualTo(new[] { ("coin", 10) }));
    }

    [Test]
    public void Unlimited_items_stay_unlimited()
    {
        Wallet.Gain("hammer", InventoryItem.Infinite, "test");
        Wallet.Gain("hammer", 1, "test");
        Assert.That(Wallet.Use("hammer", 1, "test"));
        Restart();
        Assert.That(Wallet.Get("hammer")!.IsInfinite);

        var game = new UGD();
        Wallet.SaveData(game);
        Preferences.Current = new();
        Restart();
        Wallet.LoadData(game);
        Assert.That(Wallet.Get("hammer")!.IsInfinite, "on another computer, too");
    }

    [Test]
    public void Wallet_that_was_not_loaded_does_not_overwrite_the_stored_one()
    {
        Wallet.Gain("coin", 350, "test");
        var stored = Wallet.ToJson();
        Wallet.Current = new();
        using (var log = new ErrorLog())
        {
            Wallet.Gain("coin", 1, "test");
            Assert.That(log.Errors.First(), Does.Contain("Accessing Unloaded Wallet"));
        }
        Assert.That((Wallet.IsValid, Wallet.Save()), Is.EqualTo((false, false)));
        Restart();
        Assert.That((Wallet.IsValid, Wallet.ToJson()), Is.EqualTo((true, stored)));

        var reported = 0;
        Wallet.ItemChangedCallback += (_, count) => reported += count;
        Wallet.LoadingDoneCallback += () => reported += 1000;
        Assert.That((Wallet.LoadFromJson("""["coin",3,"hammer",4]"""), Wallet.LoadFromJson("broken"), Wallet.GetItemCount("coin"), reported),
            Is.EqualTo((true, false, 3, 2007)));
    }

    [Test]
    public void Counts_from_early_versions_are_taken_over()
    {
        Preferences.Current.SetInt("wallet_hammer", 1);
        Preferences.Current.SetInt("wallet_balance", 350);
        Assert.That(Wallet.Use("swap", 1, "test") && Wallet.Use("coin", 350, "test"));
        Restart();
        Assert.That((Wallet.GetItemCount("hammer"), Wallet.GetItemCount("swap"), Wallet.GetItemCount("coin")), Is.EqualTo((1, 1, 0)), "coins spent once");
    }

    [TestCase("""["coin",-5]""", 0)]
    [TestCase("""["coin",99999999999]""", int.MaxValue - 1)]
    [TestCase("""["coin","many","coin"]""", 0)]
    [TestCase("damaged", 0)]
    public void Counts_are_limited_to_the_valid_range(string stored, int coins)
    {
        Preferences.Current.SetString("wallet_inventory", stored);
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(coins));
        Wallet.Gain("coin", int.MaxValue, "test");
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(int.MaxValue));
    }
}
