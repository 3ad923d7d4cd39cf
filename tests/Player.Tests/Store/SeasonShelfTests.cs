namespace Coppermere.Player.Tests;

public sealed class SeasonShelfTests : NewPlayer, IPurchaseSheet
{
    [Test]
    public async Task Each_bundle_of_a_season_opens_the_next_and_is_sold_once()
    {
        Now = new(2023, 3, 1, 12, 0, 0, DateTimeKind.Utc);
        Tallyman.Initialize(new LocalStore(this));
        var (first, second, present) = (SeasonShelf.Bundles[0], SeasonShelf.Bundles[1], SeasonShelf.Bundles[2]);
        Assert.That((SeasonShelf.GetUnlockCondition(first), SeasonShelf.GetUnlockCondition(second), SeasonShelf.TryTake(present)), Is.EqualTo(((ShopItem?)null, first, false)));
        foreach (var bundle in (ShopItem[])[first, second]) await Tallyman.Purchase(bundle.Id);
        Restart();
        Assert.That(SeasonShelf.Bundles, Is.EqualTo(new[] { present }));
        Assert.That((SeasonShelf.TryTake(present), SeasonShelf.TryTake(present), Wallet.GetItemCount("liner")), Is.EqualTo((true, false, 2 + 4 + 3)));
    }

    [Test]
    public void Out_of_season_there_is_nothing() => Assert.That(SeasonShelf.Bundles, Is.Empty);

    Task<Reason> IPurchaseSheet.Ask(ShopItem item, string price) => Task.FromResult(Reason.None);
}
