using Coppermere.Content;
using HeartSystem;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Rewards;

public sealed class RewardTests
{
    [Test]
    public void Every_item_has_its_picture()
    {
        using var game = new GameScreen();
        var pictures = InventoryConfig.InventoryItems.Select(item => item.Picture).OfType<string>();
        Assert.That(pictures.Where(picture => game.World.Pictures.Find(picture) is null), Is.Empty);
    }

    [Test]
    public void Rewards_are_booked_at_once_and_shown_when_they_land()
    {
        using var game = new GameScreen();
        var bar = new CoinStatusBarHandler();
        game.World.Scenes.Active.Root.Add(new Thing("Interface", new Canvas()) { bar });
        RewardManager.GiveRewards([RewardInfo.Coin(100), RewardInfo.Bomb(2)], "test");
        GainedRewardItem[] rewards = [new(RewardInfo.Coin(100), new(90, 90)), new(RewardInfo.Bomb(2), new(90, 90))];
        foreach (var reward in rewards) bar.Thing.Parent!.Add(reward);

        game.Step(2);
        Assert.That((Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb"), TextOf(bar)), Is.EqualTo((100, 2, "0")));
        var gain = CurrencyOverlay.Instance.Gain(rewards);
        List<string> shown = [];
        game.Until(() =>
        {
            if (shown.Count == 0 || shown[^1] != TextOf(bar)) shown.Add(TextOf(bar));
            return gain.IsCompleted;
        });
        Assert.That(shown, Has.Count.GreaterThan(10).And.Ordered.Using<string>((first, second) => int.Parse(first).CompareTo(int.Parse(second))));
        Assert.That((shown[^1], Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb")), Is.EqualTo(("100", 100, 2)));
    }

    [Test]
    public void Bar_stays_at_zero_while_a_gift_is_shown_that_the_player_has_already_spent()
    {
        using var map = new OpenMap(won: 6);
        Wallet.Use("coin", Wallet.GetItemCount("coin"), "test");
        RewardPopup.Kind.Show(new([RewardInfo.Coin(100)], "")).Forget();
        map.Step(60);
        Assert.That(TextOf(map.World.Scenes.Active.Root.FindBelow<CoinStatusBarHandler>()!), Is.EqualTo("0"));
    }

    [Test]
    public void Bar_that_appears_again_starts_with_the_coins_that_the_player_has_now()
    {
        using var game = new GameScreen();
        Gain(100);
        game.Step(300); // the coins have arrived, and the bar is hidden again
        Wallet.Use("coin", 90, "test");
        Gain(5);
        game.Step(2);
        Assert.That(TextOf(CurrencyOverlay.Instance.Thing.FindBelow<CoinStatusBarHandler>()!), Is.EqualTo("10"));

        static void Gain(int coins)
        {
            Wallet.Gain("coin", coins, "test");
            CurrencyOverlay.Instance.Gain([RewardInfo.Coin(coins)], [Vector2.Zero]).Forget();
        }
    }

    [Test]
    public void Lives_restored_while_the_player_was_away_are_shown_at_once()
    {
        using var game = new GameScreen();
        HeartManager.UseHeart(4, "test");
        game.World.GetSingleton<DeviceClock>().TimeDiff += 5 * 60 * 60;
        var bar = new Heart();
        game.World.Scenes.Active.Root.Add(new Thing("Interface", new Canvas()) { bar });
        Assert.That(bar.Thing.FindAllBelow<Label>().Select(label => label.Text), Is.EquivalentTo((string[])["5", "Full"]));
    }

    [TestCase("gift", "Claim")]
    [TestCase("video", "<sprite=0> Watch film 1")]
    [TestCase("piggy bank", "$2.99", "Buy")]
    [SetCulture("en-US")]
    public void Coins_on_the_map_never_count_back_while_new_ones_arrive(string source, params string[] buttons)
    {
        using var map = new OpenMap(won: 6);
        RewardVideoAds.Source = new WatchedVideos();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        PiggyBankManager.SetCoins(300);
        map.World.GetSingleton<DeviceClock>().TimeDiff += 5 * 24 * 60 * 60; // long enough for the gift
        map.Step();
        Show().Forget();
        foreach (var button in buttons)
        {
            Assert.That(map.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
            map.Press(button);
        }

        var bar = map.World.Scenes.Active.Root.FindBelow<CoinStatusBarHandler>()!;
        List<int> shown = [];
        for (var frame = 0; frame < 900; frame++)
        {
            if (frame % 60 == 0 && GameScreen.Popup == nameof(RewardPopup)) map.Click(Vector2.Zero);
            map.Step();
            shown.Add(int.Parse(TextOf(bar)));
        }
        Assert.That(shown, Is.Ordered);
        Assert.That(shown[^1], Is.EqualTo(Wallet.GetItemCount("coin")));

        Task Show() => source switch
        {
            "gift" => Notices.WelcomeBack.Show(),
            "video" => RewardVideoPopup.Kind.Show(),
            _ => PiggyBankPopup.Kind.Show(300),
        };
    }

    [Test]
    public void Bars_leave_out_a_won_treasure_until_the_map_shows_it()
    {
        using var game = new PlayedGame();
        Resources.Current = PlayedGame.Road([.. Enumerable.Repeat(PlayedGame.OneMove, 20)]).WithFallback(Resources.Current);
        EventDays.Open(nameof(TreasureHuntManager));
        BeforeClearFailCount.Set(1, 5); // starts a hunt, whose key is at level 6
        for (var level = 1; level < 5; level++) LevelJournal.Current.Win(level);
        game.Open(5);
        game.UntilReady();
        game.WinOneMove();
        Assert.That(game.Until(() => GameScreen.Popup == nameof(ClearPopup) && !PopupManager.IsChanging));
        var treasure = TreasureHuntNews.Current.Info!.Rewards[^1];
        Assert.That(RewardsOnTheWay.Current.CountOf(treasure.ItemId), Is.EqualTo(treasure.Count));
        Assert.That(game.Until(() =>
        {
            game.PressEscape();
            return Navigation.IsOnMap;
        }));
        Assert.That(RewardsOnTheWay.Current.CountOf(treasure.ItemId), Is.EqualTo(treasure.Count));
    }

    private static string TextOf(CoinStatusBarHandler bar) => bar.Thing.Child("Text")!.Find<Label>()!.Text;
}
