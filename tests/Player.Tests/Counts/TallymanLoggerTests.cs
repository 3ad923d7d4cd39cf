using VelModule.CommonLog;

namespace Coppermere.Player.Tests;

public sealed class TallymanLoggerTests : NewPlayer, IPaymentStore
{
    private Action<PaidPurchase> _paid = _ => { };

    [Test]
    public void Everything_that_is_gained_spent_or_bought_is_logged()
    {
        var counted = new RecordedEvents();
        counted.Listen();
        Tallyman.Initialize(this);
        _paid(new("first", "coin200"));
        TallymanStage.SetStageName("level7");
        TallymanStage.Session = "second";
        Wallet.Use("coin", 70, "ContinuePopup");
        Wallet.Use("hammer", 5, "play"); // the player has only 3 hammers, so only 3 are logged
        TallymanStage.Session = null;
        TallymanLogger.SetAlias("dailyspin", "turn");
        Wallet.Gain("dailyspin", 1, "daily");
        // Gives 90 minutes of free line boosters, and 60 minutes with six lives.
        RewardManager.GiveRewards([new(RewardType.TIME, "liner", 90), new(RewardType.COUNT, "bonus_max_heart", 60)], "TreasureHunt");
        Wallet.Gain("coin", 250, "daily");
        Sales.HourOfHearts.TryToBuy();
        Assert.That(counted.Of("Tallyman").Select(line => string.Join(' ', line.Values.SkipLast(1))), Is.EqualTo(
        [
            "Earn_iap coin 200 5.71 iap 200 0 ",
            "Buy coin200 1 2.99 iap 0 0 ",
            "Use coin 70 2 ContinuePopup 130 0 level7&second",
            "Use hammer 3 2.82 play 0 0 level7&second",
            "Earn turn 1 0 daily 1 0 level7",
            "Earn liner 3 1.41 TreasureHunt 0 0 level7",
            "Earn bonus_max_heart 2 0 TreasureHunt 0 0 level7",
            "Earn coin 250 7.14 daily 380 0 level7",
            "Use coin 380 10.86 HeartPopup 0 0 level7",
            "Earn infinity_heart 2 0 HeartPopup 0 0 level7",
        ]));
        Assert.That(counted.Of("Tallyman_Buy").Single().Values, Is.EqualTo(["coin", "200"]), "purchases aren't logged as earned items");
        var operations = counted.Of("Tallyman").Select(line => line["operation"]).ToArray();
        Assert.That(operations[0], Is.EqualTo(operations[1]));
        Assert.That(operations.Distinct().Count(), Is.EqualTo(7), "each purchase and each reward is one operation");
    }

    Task<Reason> IPaymentStore.Open(Action<PaidPurchase> paid)
    {
        _paid = paid;
        return Task.FromResult(Reason.None);
    }

    StorePrice IPaymentStore.PriceOf(ShopItem item) => default;

    Task<Reason> IPaymentStore.Buy(ShopItem item) => Task.FromResult(Reason.None);

    void IPaymentStore.Confirm(string transactionId) { }
}
