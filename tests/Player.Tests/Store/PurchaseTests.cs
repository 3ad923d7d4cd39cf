using System.Globalization;
using System.Text;
using Coppermere.Content;
using VovUzorudid.Core;

namespace Coppermere.Player.Tests;

public sealed class PurchaseTests : NewPlayer, IPurchaseSheet, IPaymentStore
{
    private readonly List<string> _confirmed = [];
    private string _folder;
    private bool _isUnavailable;
    private string _unknown; // article that the store doesn't know
    private TaskCompletionSource<Reason> _answer;
    private Action<PaidPurchase> _paid = _ => { };

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        Preferences.Current = new(_folder);
        _confirmed.Clear();
        (_answer, _isUnavailable, _unknown) = (new(), false, "");
    }

    [Test]
    public void Purchases_are_confirmed_after_the_goods_are_stored_and_delivered_only_once()
    {
        Tallyman.Initialize(this);
        _paid(new("first", "coin70")); // stands for a payment from an earlier run of the game
        _paid(new("first", "coin70"));
        Restart();
        Tallyman.Initialize(this);
        _paid(new("first", "coin70"));
        _paid(new("second", "coin70"));
        Assert.That((Wallet.GetItemCount("coin"), Tallyman.CountPurchases("coin70")), Is.EqualTo((140, 2)));
        Assert.That(_confirmed, Is.EqualTo(new[] { "first", "first", "first", "second" }));
    }

    [Test]
    public void Purchase_is_not_confirmed_if_the_disk_cannot_be_written()
    {
        var file = Path.Combine(_folder, "no folder");
        File.WriteAllText(file, "");
        Preferences.Current = new(file);
        Tallyman.Initialize(this);
        _paid(new("first", "coin70"));
        Assert.That((Wallet.GetItemCount("coin"), _confirmed.Count), Is.EqualTo((70, 0)));
    }

    [Test]
    public void Beginners_bundle_from_an_earlier_version_is_not_offered_again()
    {
        Preferences.Current.SetInt("STOREPOPUP_ISRICH_KEY", 1);
        Preferences.Current.SetInt("BEGINNER_BUNDLE_BUY_COUNT_KEY", 1);
        for (var level = 1; level <= 8; level++) PlayerInfo.Clear(level);
        Assert.That(BundleOffers.GetCurrentBeginnerBundleId(), Is.Not.Null);
        Tallyman.Initialize(this);
        Assert.That((Tallyman.IsRich, BundleOffers.GetCurrentBeginnerBundleId()), Is.EqualTo((true, default(string))));
    }

    [Test]
    public async Task Local_store_sells_when_the_player_agrees()
    {
        await Tallyman.Initialize(new LocalStore(this));
        Assert.That((await Tallyman.Purchase("nothing")).Reason, Is.EqualTo(Reason.InvalidProductId));
        var purchase = Tallyman.Purchase("fruitsbundle");
        Assert.That((await Tallyman.Purchase("coin70")).Reason, Is.EqualTo(Reason.AlreadyOnProcess));
        _answer.SetResult(Reason.UserCancelled);
        Assert.That(((await purchase).Reason, Wallet.GetItemCount("coin"), Tallyman.IsRich), Is.EqualTo((Reason.UserCancelled, 0, false)));

        _answer = new();
        _answer.SetResult(Reason.None);
        Assert.That(((await Tallyman.Purchase("fruitsbundle")).Ok, Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb")), Is.EqualTo((true, 100, 1)));
        Restart();
        Assert.That(Tallyman.IsRich, "the purchase is remembered after a restart");
    }

    [TestCase("usercancelled", Reason.UserCancelled)]
    [TestCase("The card reader is on fire.", Reason.Unknown)]
    public async Task Purchase_that_fails_costs_nothing_and_can_be_repeated(string message, Reason reason)
    {
        Assert.That((await Tallyman.Purchase("coin70")).Reason, Is.EqualTo(Reason.Uninitialized));
        await Tallyman.Initialize(this);
        Assert.That((await Tallyman.Initialize(this)).Reason, Is.EqualTo(Reason.AlreadyInitialized));
        _answer.SetException(new IOException(message));
        var output = await Tallyman.Purchase("coin70");
        Assert.That((output.Ok, output.Reason, output.DetailReason, Tallyman.IsPurchasing, Wallet.GetItemCount("coin")),
            Is.EqualTo((false, reason, message, false, 0)));
    }

    [Test]
    public async Task Store_that_was_unavailable_at_the_start_sells_when_it_is_back()
    {
        _isUnavailable = true;
        Assert.That((await Tallyman.Initialize(this)).Reason, Is.EqualTo(Reason.PurchasingUnavailable));
        Assert.That((await Tallyman.Purchase("coin70")).Reason, Is.EqualTo(Reason.Uninitialized));
        _isUnavailable = false;
        _answer.SetResult(Reason.None);
        Assert.That((await Tallyman.Purchase("coin70")).Ok);
    }

    [Test]
    public async Task Prices_are_stored_and_uncommon_currencies_are_shown_by_their_code()
    {
        var item = TallymanConfig.GetShopItemByID("coin420")!;
        Assert.That(item.GetPriceString(), Is.EqualTo("$5.99"));
        _unknown = "coin200";
        await Tallyman.Initialize(this);
        Restart();
        Assert.That((item.GetPriceString(), TallymanConfig.GetShopItemByID(_unknown)!.GetPriceString()), Is.EqualTo(("CHF 5", "$2.99")));
    }

    [Test]
    public async Task Refund_takes_the_goods_back()
    {
        await Tallyman.Initialize(this);
        _paid(new("first", "fruitsbundle"));
        Wallet.Use("coin", 30, "test");
        Tallyman.Refund("fruitsbundle");
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb"), Wallet.GetItemCount("hammer")), Is.EqualTo((0, 0, 3)));
    }

    [Test]
    public async Task Disabled_articles_are_removed_from_the_shop()
    {
        await Tallyman.Initialize(new LocalStore(this));
        Tallyman.DisableShopItemByPriceID("coin70");
        Assert.That((await Tallyman.Purchase("coin70")).Reason, Is.EqualTo(Reason.ProductUnavailable));
        Assert.That(StoreShelf.CoinPacks.Select(item => item.Id), Has.None.EqualTo("coin70").And.Exactly(5).Items);
    }

    [Test]
    public async Task Payment_before_the_game_was_closed_is_delivered_once_at_the_next_start()
    {
        _answer.SetResult(Reason.None);
        await new LocalStore(this).Buy(TallymanConfig.GetShopItemByID("coin70")!);
        for (var start = 0; start < 2; start++)
        {
            Restart();
            await Tallyman.Initialize(new LocalStore(this));
            Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(70));
        }
    }

    [TestCase(ItemType.Action2Item, "Watch it now!@Videos.Show", "Watch it now!, Videos, Show")]
    [TestCase(ItemType.Action2Item, "Videos.Show", ", , ")]
    [TestCase(ItemType.Cash2Item, "store.videos", "buy, buy, buy")]
    public void Product_ID_of_an_action_contains_its_button_and_method(ItemType type, string productId, string action)
    {
        var item = new ShopItem("videos", "Videos", 0) { Type = type, ProductId = productId };
        Assert.That($"{item.GetBuyButtonName()}, {item.GetActionTarget()}, {item.GetActionMethod()}", Is.EqualTo(action));
    }

    [TestCase(StoreType.WindowsStore, 2, "pass")]
    [TestCase(StoreType.AmazonStore, 1, "term 1")]
    [TestCase(StoreType.AmazonStore, 2, null, Description = "it isn't clear which term is meant")]
    public void Amazon_sells_the_term_of_a_subscription(StoreType store, int terms, string? paid)
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["vovuzorudid.configuration"] = Encoding.UTF8.GetBytes($$"""{"storeType":{{(int)store}}}"""),
        });
        var pass = new ShopItem("pass", "Pass", 0) { ProductType = ProductType.Subscription };
        var all = Enumerable.Range(1, terms).Select(term => new ShopItem($"term {term}", "", 1) { ParentId = "pass" });
        if (paid is null) Assert.That(() => AmazonStoreSupport.GetChildShopItem(pass, all), Throws.InvalidOperationException);
        else Assert.That(AmazonStoreSupport.GetChildShopItem(pass, all).Id, Is.EqualTo(paid));
    }

    [TestCase("en-US", "$4.99")]
    [TestCase("de-DE", "4,99 €")]
    [TestCase("ja-JP", "¥749")]
    [TestCase("tr-TR", "$4.99")]
    [TestCase("", "$4.99")]
    public void Prices_are_in_the_players_currency(string culture, string price) =>
        Assert.That($"{LocalStore.PriceIn(CultureInfo.GetCultureInfo(culture), 4.99m)}".Replace('\u00a0', ' '), Is.EqualTo(price));

    Task<Reason> IPurchaseSheet.Ask(ShopItem item, string price) => _answer.Task;

    Task<Reason> IPaymentStore.Open(Action<PaidPurchase> paid)
    {
        _paid = paid;
        return Task.FromResult(_isUnavailable ? Reason.PurchasingUnavailable : Reason.None);
    }

    StorePrice IPaymentStore.PriceOf(ShopItem item) => item.Id == _unknown ? throw new IOException("Unknown article.") : new("CHF", "Fr. 5", 5);

    Task<Reason> IPaymentStore.Buy(ShopItem item) => _answer.Task;

    void IPaymentStore.Confirm(string transactionId)
    {
        _confirmed.Add(transactionId);
        Assert.That(new Preferences(_folder).GetString("wallet_inventory"), Does.Contain($"\"coin\",{Wallet.GetItemCount("coin")}"));
    }
}
