using Coppermere.Content;
using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

/// <summary>Offers that depend on the results of levels, and the pauses between them.</summary>
public sealed class ConditionalOfferTests : NewPlayer, IPurchaseSheet
{
    [Test]
    public async Task Offer_for_giving_up_gets_larger_after_a_purchase()
    {
        await Tallyman.Initialize(new LocalStore(this));
        Assert.That((DontGiveUp.Instance.IsAvailable(level: 1), DontGiveUp.BundleId), Is.EqualTo((true, "dontgiveup1")));
        DontGiveUp.Instance.SetClosed();
        Pass(minutes: 15);
        Assert.That(DontGiveUp.Instance.IsAvailable(level: 1), Is.False);
        Pass(minutes: 0.1);
        Assert.That(DontGiveUp.Instance.IsAvailable(level: 1));
        await Tallyman.Purchase(DontGiveUp.BundleId);
        Pass(minutes: 6 * 60);
        Assert.That((DontGiveUp.Instance.IsAvailable(level: 1), DontGiveUp.BundleId), Is.EqualTo((false, "dontgiveupvol2")));
        Pass(minutes: 1);
        Assert.That(DontGiveUp.Instance.IsAvailable(level: 1));
        DontGiveUp.Instance.SetClosed();
        Assert.That(DontGiveUp.BundleId, Is.EqualTo("dontgiveup1"));
    }

    [Test]
    public async Task Hard_levels_have_one_offer_each_and_a_purchase_pauses_them_for_a_day()
    {
        await Tallyman.Initialize(new LocalStore(this));
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [LevelDifficultyHelper.Table] = """{"40":1,"41":1,"42":2}"""u8.ToArray() });
        Assert.That((HardLevelBundle.IsAvailable(39), HardLevelBundle.IsAvailable(40), HardLevelBundle.IsAvailable(42)),
            Is.EqualTo((false, true, false)), "neither normal nor very hard levels");
        HardLevelBundle.Instance.SetExposed(40);
        Assert.That(HardLevelBundle.IsAvailable(41), Is.False);
        Pass(minutes: 16);
        Assert.That((HardLevelBundle.IsAvailable(40), HardLevelBundle.IsAvailable(41)), Is.EqualTo((false, true)));
        await Tallyman.Purchase(HardLevelBundle.BundleId);
        HardLevelBundle.Instance.SetExposed(7);
        Pass(minutes: 24 * 60 - 1);
        Assert.That(HardLevelBundle.IsAvailable(41), Is.False);
        Pass(minutes: 2);
        Assert.That(HardLevelBundle.IsAvailable(41));
    }

    [Test]
    public async Task Every_fiftieth_level_from_150_starts_an_offer_for_three_hours()
    {
        await Tallyman.Initialize(new LocalStore(this));
        Assert.That(new[] { 50, 149, 150, 150, 175, 200 }.Select(TryToActivate), Is.EqualTo(new[] { false, false, true, false, false, true }));
        Restart();
        await Tallyman.Initialize(new LocalStore(this));
        Assert.That((LevelClearBundle.IsActive, LevelClearBundle.CurrentLevel, LevelClearBundle.HadSeenPopup), Is.EqualTo((true, 200, false)));
        LevelClearBundle.SetSeenPopup();
        Assert.That(LevelClearBundle.HadSeenPopup);
        Pass(minutes: 181);
        Assert.That(LevelClearBundle.IsActive, Is.False);
        TryToActivate(250);
        await Tallyman.Purchase(LevelClearBundle.BundleId);
        Assert.That(LevelClearBundle.IsActive, Is.False, "the player has bought it");
    }

    [Test]
    public void Listeners_are_called_once_per_change()
    {
        var listener = new Listener();
        var giveUp = new DontGiveUp(new DontGiveUpInitializer(), listener);
        var hard = new HardLevelBundle(new HardLevelBundleInitializer(), listener);
        var clear = new LevelClearBundle(new LevelClearBundleInitializer(), listener);
        giveUp.SetClosed();
        for (var times = 0; times < 2; times++)
        {
            hard.SetExposed(40);
            clear.Activate(149);
            clear.Activate(150);
        }
        Assert.That(listener.Calls, Is.EqualTo(new[] { "closed DontGiveUp1", "exposed 40", "active 150" }));
    }

    private static bool TryToActivate(int level)
    {
        var can = LevelClearBundle.Instance.CanActive(level);
        if (can) LevelClearBundle.Instance.Activate(level);
        return can;
    }

    Task<Reason> IPurchaseSheet.Ask(ShopItem item, string price) => Task.FromResult(Reason.None);

    private sealed class Listener : IDontGiveUpEvent, IHardLevelBundleEvent, ILevelClearBundleEvent
    {
        public List<string> Calls { get; } = [];

        public void OnCloseDontGiveUp(DontGiveUp.TYPE type) => Calls.Add($"closed {type}");

        public void OnPurchaseDontGiveUp(DontGiveUp.TYPE type) => Calls.Add($"bought {type}");

        public void OnExposeHardLevelBundle(int level) => Calls.Add($"exposed {level}");

        public void OnPurchaseHardLevelBundle(int level) => Calls.Add($"bought {level}");

        public void OnActiveLevelClearBundle(int level) => Calls.Add($"active {level}");

        public void OnPurchaseLevelClearBundle(int level) => Calls.Add($"bought {level}");
    }
}
