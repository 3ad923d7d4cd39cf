
namespace Coppermere.Player.Tests;

public sealed class WalletTests : NewPlayer
{
    [Test]
    public void Loses_and_invents_nothing_over_many_gains_uses_and_restarts()
    {
        var random = new Random(14);
        var ledger = new Dictionary<string, long> { ["coin"] = 0, ["hammer"] = 3, ["swap"] = 2 };
        var items = ledger.Keys.ToArray();
        for (var i = 0; i < 100_000; i++)
        {
            var item = items[random.Next(items.Length)];
            var count = random.Next(100);
            if (random.Next(100) == 0) Restart();
            if (random.Next(2) == 0)
            {
                Wallet.Gain(item, count, "test");
                ledger[item] += count;
            }
            else if (Wallet.Use(item, count, "test")) ledger[item] = Math.Max(0, ledger[item] - count);

            Assert.That(Wallet.GetItemCount(item), Is.EqualTo(ledger[item]));
        }
        Restart();
        Assert.That(items.Select(Wallet.GetItemCount), Is.EqualTo(ledger.Values));
    }

    [Test]
    public void Takes_over_what_early_versions_stored_by_item()
    {
        Preferences.Current.SetInt("wallet_hammer", 1);
        Assert.That(Wallet.Use("swap", 1, "test"));
        Restart();
        Assert.That((Wallet.GetItemCount("hammer"), Wallet.GetItemCount("swap")), Is.EqualTo((1, 1)));
    }

    [TestCase("""["coin",-5]""", 0)]
    [TestCase("""["coin",99999999999]""", int.MaxValue - 1)]
    [TestCase("""["coin","many","coin"]""", 0)]
    [TestCase("damaged", 0)]
    public void Counts_beyond_the_limits_are_clamped(string stored, int coins)
    {
        Preferences.Current.SetString("wallet_inventory", stored);
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(coins));
        Wallet.Gain("coin", int.MaxValue, "test");
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(int.MaxValue));
    }
}
