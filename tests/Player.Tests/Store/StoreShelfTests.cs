using Utility;

namespace Coppermere.Player.Tests;

public sealed class StoreShelfTests : NewPlayer
{
    [TestCase(7, "beginnersbundle fruitsbundle fruitsjambundle fruitstartbundle fruitsboxbundle fruitsgardenbundle fruitspartybundle")]
    [TestCase(8, "beginnersbundle weekendbundle fruitsbundle fruitsjambundle fruitstartbundle fruitsboxbundle fruitsgardenbundle fruitspartybundle")]
    public void Weekend_bundle_is_offered_after_the_first_levels(int level, string bundles)
    {
        GoTo(DayOfWeek.Saturday);
        PlayerInfo.Clear(level);
        Assert.That(Names(StoreShelf.Bundles), Is.EqualTo(bundles));
        Assert.That(LocalTimerManager.GetTimer(BundleOffers.GetTimerKey("weekendbundle")!)!.Span,
            Is.GreaterThan(TimeSpan.FromHours(24)).And.LessThan(TimeSpan.FromHours(48)));
        GoTo(DayOfWeek.Monday);
        Assert.That((Names(StoreShelf.Bundles).Contains("weekend"), BundleOffers.GetTimerKey("weekendbundle")), Is.EqualTo((false, (string?)null)));
    }

    [Test]
    public async Task Large_offers_come_first_after_a_purchase()
    {
        Assert.That(Names(StoreShelf.CoinPacks), Is.EqualTo("coin70 coin200 coin420 coin870 coin1800 coin3800"));
        await Tallyman.Initialize(new LocalStore(new AcceptEverything()));
        await Tallyman.Purchase("beginnersbundle");
        Assert.That(Names(StoreShelf.CoinPacks), Is.EqualTo("coin3800 coin1800 coin870 coin420 coin200 coin70"));
        Assert.That(Names(StoreShelf.Bundles),
            Is.EqualTo("fruitspartybundle fruitsgardenbundle fruitsboxbundle fruitstartbundle fruitsjambundle fruitsbundle"));
    }

    private static string Names(IEnumerable<ShopItem> items) => string.Join(' ', items.Select(item => item.Id));

    private sealed class AcceptEverything : IPurchaseSheet
    {
        public Task<Reason> Ask(ShopItem item, string price) => Task.FromResult(Reason.None);
    }
}
