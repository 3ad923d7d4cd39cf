using System.Globalization;
using HeartSystem;
using Tarnwick;
using VelModule.HotKeyView;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

/// <summary>Purchases must either be paid and delivered, or neither.</summary>
public sealed class PaymentTests
{
    [TestCase(49, 49, 0)]
    [TestCase(50, 0, 3)]
    public void Three_boosters_are_sold_only_for_the_full_price(int coins, int left, int bought)
    {
        using var game = new GameScreen();
        Wallet.Gain("coin", coins, "test");
        BoosterPurchasePopup.Kind.Show(new(BoosterInfo.Of(BoosterType.LINE))).Forget();
        Pay(game, "<sprite=0> 50");
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("liner"), GameScreen.Popup is null), Is.EqualTo((left, bought, bought > 0)));
    }

    [Test]
    public void Double_click_or_double_key_press_buys_nothing([Values] bool byKey)
    {
        using var game = new GameScreen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        HeartManager.UseHeart(3, "test");
        Wallet.Gain("coin", 1000, "test");
        PiggyBankManager.SetCoins(300);
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        foreach (var show in (Func<Task>[])
        [
            () => BundlePopup.OpenAutomatically("beginnersbundle"), () => PiggyBankPopup.Kind.Show(300),
            PremiumPassBuyPopup.Kind.Show, CrownProtectPopup.Kind.Show, HeartPopup.Kind.Show,
            () => PurchasePopup.Kind.Show(new("a bundle", "$1")), () => BoosterPurchasePopup.Kind.Show(new(BoosterInfo.Of(BoosterType.LINE))),
        ])
        {
            show().Forget();
            Assert.That(game.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging));
            var (popup, coins) = (GameScreen.Popup, Wallet.GetItemCount("coin"));
            var price = PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>().First(button => button.Button.IsGuarded).Button;
            Press();
            Assert.That((GameScreen.Popup, Wallet.GetItemCount("coin")), Is.EqualTo((popup, coins)));
            game.Step(Clock.Rate);
            Press();
            Assert.That(GameScreen.Popup != popup || Wallet.GetItemCount("coin") != coins, popup);
            while (GameScreen.Popup is not null)
            {
                game.PressEscape();
                game.Step(30);
            }

            void Press()
            {
                if (!byKey) game.Click(price.Thing);
                for (var i = 0; byKey && price.Thing.Child("Focus") is null && i < 9; i++) game.Press(Key.Tab);
                if (byKey) game.Press(Key.Enter);
                game.Step(10);
            }
        }
    }

    [TestCase(26, 26, 2)]
    [TestCase(27, 0, 5)]
    [TestCase(27, 0, 5, true, Description = "the timer of a higher limit is stored without the limit")]
    public void Refill_costs_nine_coins_per_missing_life(int coins, int left, int lives, bool isLimitLost = false)
    {
        using var game = new GameScreen();
        if (isLimitLost) HeartManager.SetBonusMaxHeartTimer(DateTimeWrapper.Now.AddHours(1), 0);
        HeartManager.UseHeart(3, "test");
        Wallet.Gain("coin", coins, "test");
        HeartPopup.Kind.Show().Forget();
        Pay(game, "Fill up  <sprite=0> 27");
        Assert.That((Wallet.GetItemCount("coin"), HeartManager.GetHeart()), Is.EqualTo((left, lives)));
    }

    [Test]
    public void Refill_is_not_sold_after_the_higher_limit_has_ended()
    {
        using var game = new GameScreen();
        HeartManager.UseHeart(1, "test");
        HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(10), 7);
        HeartManager.AddHeart(2, "test");
        HeartPopup.Kind.Show().Forget();
        game.Until(() => !PopupManager.IsChanging);
        game.Step(Clock.Rate);
        var refill = PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>().Single(button => button.Text == "Fill up  <sprite=0> 9");
        game.World.GetSingleton<DeviceClock>().TimeDiff += 10 * 60;
        game.Click(refill.Thing);
        Assert.That((GameScreen.Popup, refill.Thing.Active), Is.EqualTo((nameof(HeartPopup), false)));
    }

    [Test]
    public void Enter_buys_nothing_without_a_selection()
    {
        using var game = new GameScreen();
        Wallet.Gain("coin", 1000, "test");
        while (DailySpinManager.Instance.SpinCount > 0) DailySpinManager.Instance.Spin();
        var coins = Wallet.GetItemCount("coin");
        foreach (var show in (Func<Task>[])
        [
            HeartPopup.Kind.Show, DailySpinPopup.Kind.Show, () => BoosterPurchasePopup.Kind.Show(new(BoosterInfo.Of(BoosterType.LINE))),
        ])
        {
            show().Forget();
            Assert.That(game.Until(() => GameScreen.Popup is not null && !PopupManager.IsChanging));
            game.World.Input.ReportKeyDown(Key.Enter);
            game.World.Input.ReportKeyUp(Key.Enter);
            game.Step(60);
            Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(coins), GameScreen.Popup);
            game.PressEscape();
            game.Until(() => GameScreen.Popup is null && !PopupManager.IsChanging);
        }
    }

    [Test]
    public void Booster_bought_in_a_level_is_selected_at_once()
    {
        using var game = new PlayedGame();
        Wallet.Use("hammer", 3, "test");
        Wallet.Gain("coin", 100, "test");
        game.Open(9);
        game.UntilReady();
        game.Click("Hammer");
        Pay(game, "<sprite=0> 100");
        Assert.That((Wallet.GetItemCount("hammer"), game.World.Scenes.Active.Root.FindBelow<BoosterHolder>()!.Selected?.Name), Is.EqualTo((3, "Hammer")));
    }

    [Test]
    public void Bundle_is_bought_only_after_confirmation([Values] bool agrees)
    {
        using var game = new GameScreen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        var bought = BundlePopup.Kind.Show("beginnersbundle");
        Pay(game, TallymanConfig.GetShopItemByID("beginnersbundle")!.GetPriceString());
        Pay(game, agrees ? "Buy" : "Cancel");
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb")), Is.EqualTo(agrees ? (145, 1) : (0, 0)));
        Assert.That(game.Until(() => bought.IsCompleted, 600), Is.EqualTo(agrees), "the offer stays open after canceling");
    }

    [TestCase(nameof(PiggyBankPopup), PiggyBankManager.ShopItemId)]
    [TestCase(nameof(PremiumPassBuyPopup), PremiumPassManager.ShopItemId)]
    [TestCase(nameof(StorePopup), PremiumPassManager.ShopItemId)]
    [TestCase(nameof(StorePopup), BundleOffers.Beginner, Description = "players can buy it only once")]
    public void Open_popup_sells_nothing_that_differs_in_a_newly_loaded_game(string popup, string item)
    {
        using var game = new GameScreen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        PlayerInfo.Clear(100);
        PiggyBankManager.SetCoins(300);
        (popup switch
        {
            nameof(PiggyBankPopup) => PiggyBankPopup.Kind.Show(300),
            nameof(PremiumPassBuyPopup) => PremiumPassBuyPopup.Kind.Show(),
            _ => StorePopup.Kind.Show(),
        }).Forget();
        game.Until(() => !PopupManager.IsChanging);
        // The bank holds fewer coins for the same price, the pass is unlocked, and the bundle was bought.
        var loaded = new UGD { pbc = 210, ip = 1, once = new() { [$"HAS_PURCHASED_{BundleOffers.Beginner}"] = 1 } };
        PiggyBankManager.Instance.LoadData(loaded);
        PremiumPassManager.Instance.LoadData(loaded);
        KeyedValues.LoadData(loaded);
        Pay(game, TallymanConfig.GetShopItemByID(item)!.GetPriceString());
        Assert.That(GameScreen.Popup, Is.Not.EqualTo(nameof(PurchasePopup)));
    }

    [Test]
    public void Player_does_not_pay_again_after_a_late_payment([Values] bool isPass)
    {
        using var game = new GameScreen();
        var store = new LateStore();
        Tallyman.Initialize(store);
        BasePopupHandler.SetSeen(nameof(PiggyBankPopup));
        PiggyBankManager.SetCoins(300);
        (isPass ? PremiumPassBuyPopup.Kind.Show() : PiggyBankPopup.Kind.Show(300)).Forget();
        var price = (isPass ? TallymanConfig.GoldenPass : TallymanConfig.PiggyBank).GetPriceString();
        Pay(game, price);
        Pay(game, "OK"); // the message says that the store is still busy
        store.ReportPayment();
        Pay(game, price);
        Assert.That(store.Orders, Has.Count.EqualTo(1));
    }

    [TestCase("PaymentDeclined", "BuyFailPopup")]
    [TestCase("NetworkNotReachable", "NoConnectionPopup")]
    [TestCase("ExistingPurchasePending", "BuyLaterPopup", Description = "the payment may still succeed")]
    public void Testers_can_try_failed_payments(string reason, string popup)
    {
        using var game = new GameScreen();
        EventDays.Open(); // no season, because its offers would come first in the shop
        Profile.SetUserLv(1 << 27);
        HotKeyHelper.FollowScreens();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        StorePopup.Kind.Show().Forget();
        Pay(game, TallymanConfig.GetShopItemByID("beginnersbundle")!.GetPriceString());
        Assert.That(game.Until(() => HotKeyView.Instance.KeyRegistries.Count > 0));
        HotKeyView.Instance.KeyRegistries.Single(row => row.Binding.Comment == "Fail: " + reason).Binding.Method();
        Assert.That(game.Until(() => GameScreen.Popup == popup));
        Assert.That((GameScreen.Popup, Wallet.GetItemCount("coin"), Tallyman.IsRich), Is.EqualTo((popup, 0, false)));
    }

    [Test]
    public void Shop_opens_if_coins_are_missing_and_its_coins_can_be_spent()
    {
        using var game = new GameScreen();
        EventDays.Open(); // no season, because its offers would come first in the shop
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        BoosterPurchasePopup.Kind.Show(new(BoosterInfo.Of(BoosterType.LINE))).Forget();
        Pay(game, "<sprite=0> 50");
        Pay(game, TallymanConfig.GetShopItemByID("beginnersbundle")!.GetPriceString());
        Pay(game, "Buy");
        Assert.That(game.Until(() => GameScreen.Popup == "BuySuccessPopup"));
        Pay(game, "OK");
        game.PressEscape();
        game.Step(30);
        Pay(game, "<sprite=0> 50");
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("liner")), Is.EqualTo((95, 4)));
    }

    [Test]
    public void Shop_updates_season_coins_after_a_purchase()
    {
        using var game = new GameScreen();
        EventDays.Open(Season.Holiday);
        Wallet.Gain(Season.Holiday.Coin, 150, "test");
        StorePopup.Kind.Show().Forget();
        Pay(game, "<sprite=0> 120");
        Assert.That(game.Until(() =>
        {
            if (GameScreen.Popup == nameof(RewardPopup)) game.PressEscape();
            return GameScreen.Popup == "BuySuccessPopup";
        }));
        var shop = PopupManager.GetOpenedPopups.OfType<StorePopup>().Single();
        Assert.That(shop.Thing.FindAllBelow<Label>().Select(label => label.Text), Has.Member("30/120"));
    }

    [Test]
    public void Late_delivery_removes_the_bundle_from_the_open_season_shop()
    {
        using var game = new GameScreen();
        EventDays.Open(Season.Holiday);
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        EventStorePopup.Kind.Show().Forget();
        game.Until(() => !PopupManager.IsChanging);
        Tallyman.Purchase("holiday1").Forget(); // a purchase that another part of the game has started
        Pay(game, "Buy");
        var shop = PopupManager.GetOpenedPopups.OfType<EventStorePopup>().Single();
        Assert.That(shop.Thing.FindAllBelow<StoreItemBundle>().Select(card => card.Item.Id), Is.EqualTo(["HolidayCoinBundle", "holiday2", "holidaybonus1"]));
    }

    [TestCase(DayOfWeek.Friday, true)]
    [TestCase(DayOfWeek.Sunday, false)]
    public void Open_shop_changes_its_offers_at_midnight(DayOfWeek day, bool hasWeekendAfterwards)
    {
        using var game = new GameScreen();
        PlayerInfo.Clear(20);
        EventDays.GoTo(day);
        StorePopup.Kind.Show().Forget();
        game.Until(() => PopupManager.CurrentPopup is StorePopup && !PopupManager.IsChanging);
        Assert.That(IsOffered(), Is.Not.EqualTo(hasWeekendAfterwards));
        EventDays.PassMidnight();
        game.Step();
        Assert.That(IsOffered(), Is.EqualTo(hasWeekendAfterwards));

        static bool IsOffered() => PopupManager.CurrentPopup!.Thing.FindAllBelow<StoreItemBundle>().Exists(card => card.Item.Id == BundleOffers.Weekend);
    }

    [Test]
    public void Result_of_an_offer_is_logged()
    {
        using var game = new GameScreen();
        var counted = new RecordedEvents();
        counted.Listen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        foreach (var (bundle, answers) in ((string, string[])[])[("beginnersbundle", ["Cancel", "Buy"]), ("weekendbundle", [])])
        {
            var closed = answers.Length > 0 ? BundlePopup.Kind.Show(bundle) : BundlePopup.OpenAutomatically(bundle);
            game.Until(() => !PopupManager.IsChanging);
            game.Step(540); // nine seconds after the popup has opened completely
            foreach (var answer in answers)
            {
                Pay(game, TallymanConfig.GetShopItemByID(bundle)!.GetPriceString());
                game.Step(120);
                Pay(game, answer);
            }
            if (answers.Length == 0) game.PressEscape();
            game.Until(() => closed.IsCompleted, 600);
            game.Until(() => !PopupManager.IsChanging);
        }

        Assert.That(counted.Of("Chanceinfo").Select(offer => string.Join(' ', offer.Values.Take(6))), Is.EqualTo(
        [
            "BundlePopup beginnersbundle iap beginnersbundle False UserCancelled",
            "BundlePopup beginnersbundle iap beginnersbundle True ",
            "BundlePopup weekendbundle chance  False ",
        ]));
        Assert.That(counted.Of("Chanceinfo").Select(offer => offer["how"]), Is.EqualTo(["icon_touch", "icon_touch", "event_exposure"]));
        var seconds = counted.Of("Chanceinfo").First().Values.Skip(6).Take(2).Select(text => float.Parse(text, CultureInfo.InvariantCulture));
        Assert.That(seconds, Is.EqualTo([10f, 2.5f]).Within(0.5f), "time on the offer, and time on the price");
    }

    private static void Pay(GameScreen game, string button)
    {
        game.Until(() => !PopupManager.IsChanging);
        game.Press(button);
        game.Step(30);
    }

    /// <summary>A store that reports payments only after the purchase has ended.</summary>
    private sealed class LateStore : IPaymentStore
    {
        private Action<PaidPurchase>? _paid;

        public List<string> Orders { get; } = [];

        public Task<Reason> Open(Action<PaidPurchase> paid)
        {
            _paid = paid;
            return Task.FromResult(Reason.None);
        }

        public StorePrice PriceOf(ShopItem item) => new("USD", $"${item.Price}", item.Price);

        public Task<Reason> Buy(ShopItem item)
        {
            Orders.Add(item.Id);
            return Task.FromResult(Reason.ExistingPurchasePending);
        }

        public void Confirm(string transactionId) { }

        public void ReportPayment() => _paid!(new("1", Orders[0]));
    }
}
