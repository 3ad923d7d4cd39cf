using Coppermere.Account;
using Tarnwick;
using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.Network;
using VovUzorudid.Frostbell;
using VovUzorudid.Helios;

namespace Custom.Tests.Social;

public sealed class MakersMailTests
{
    [TearDown]
    public void RemoveGifts() => LocalServers.Add("gifts", (_, _) => LocalServers.Text("")); // other tests expect no gift after a login

    [Test]
    public void Messages_wait_during_a_level()
    {
        using var play = new PlayedGame();
        Open();
        play.Open(1);
        play.UntilReady();
        ControlCenter.OnFIRMessageReceived(new("Hello", "News"));
        play.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);
    }

    [Test]
    public void Map_shows_a_message_and_its_gift_before_the_next_message()
    {
        using var map = new OpenMap(won: 24);
        Open();
        var gift = new Dictionary<string, string>
        {
            ["idx"] = "7", ["title"] = "Hello", ["desc"] = "For you!",
            ["source"] = "shop", ["item"] = "fruitsbundle", ["amount"] = "1",
        };
        ControlCenter.OnFIRMessageReceived(new(null, null, gift));
        ControlCenter.OnFIRMessageReceived(new("News", "The oven is warm."));
        Assert.That(map.Until(() => GameScreen.Popup == nameof(PresentPopup)));
        map.Step(60);
        map.Press("OK");
        Assert.That(map.Until(() => GameScreen.Popup == nameof(RewardPopup)));
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)), "the next message must wait");
        PopupManager.Close();
        Assert.That(map.Until(() => GameScreen.Popup == nameof(NoticePopup)));

        ServerGrant.Book([ServerGrant.Read("8", "shop", "piggybank", 1)!], "test"); // an item without a picture must not cause an error
    }

    [Test]
    public void Gift_that_arrives_after_the_next_level_has_opened_is_shown_on_the_map()
    {
        using var map = new OpenMap(won: 24);
        Open();
        map.Until(() => !Barriers.Current.AnyClosed);
        LevelPage.ShowReadyPopup(25);
        map.Until(() => GameScreen.Popup == nameof(ReadyPopup) && !PopupManager.IsChanging);
        ServerGrant.Book([ServerGrant.Read("7", "shop", "fruitsbundle", 1)!], "test");
        map.Press("Play");
        Assert.That(map.Until(() => PageManager.CurrentPage is PlayPage));
        Assert.That(GameScreen.Popup, Is.Not.EqualTo(nameof(RewardPopup)));
        BundleOffers.SetDidShowNow(BundleOffers.Beginner); // otherwise, this offer opens first
        Navigation.ReturnToMap();
        Assert.That(map.Until(() => GameScreen.Popup == nameof(RewardPopup)));
    }

    [TestCase(true, nameof(RewardPopup))]
    [TestCase(false, "NoConnectionPopup")]
    public void Gift_is_offered_once_after_several_logins_and_its_result_is_shown(bool isAnswered, string popup)
    {
        var servers = new ServerFolder(Directory.CreateTempSubdirectory().FullName, isShared: true);
        servers.Write("gifts", "everyone", new[] { new ItemInfo("a", "inventory", "coin", "Coins", 50) });
        LocalServers.Add("account", AccountServer.Make(servers).Answer);
        LocalServers.Add("gifts", GiftServer.Make(servers).Answer);
        using var map = new OpenMap(won: 24);
        Open();
        HeliosHelper.InitAsync().Forget();
        MakersMail.OfferGifts().Forget();
        MakersMail.OfferGifts().Forget();
        UntilPopup(nameof(PresentPopup));
        var answer = new TaskCompletionSource<HttpResponseMessage>();
        if (!isAnswered) LocalServers.Add("gifts", (_, _) => answer.Task);
        map.Press("Receive");
        map.Step(60);
        HeartPopup.Kind.Show().Forget();
        UntilPopup(nameof(HeartPopup));
        answer.SetResult(new() { Content = new StringContent("") });
        Assert.That(SpinWait.SpinUntil(() => !IsOpen(nameof(HeartPopup)), millisecondsTimeout: 300), Is.False, "the result must wait");
        PopupManager.Close();
        UntilPopup(popup);
        PopupManager.Close();
        map.Step(60);
        Assert.That(GameScreen.Popup, Is.Null);

        void UntilPopup(string name) => Assert.That(SpinWait.SpinUntil(() => IsOpen(name), millisecondsTimeout: 60_000));

        bool IsOpen(string name)
        {
            map.Step();
            return GameScreen.Popup == name && !PopupManager.IsChanging;
        }
    }

    [Test]
    public void Coins_of_a_gift_are_counted_when_they_land()
    {
        using var map = new OpenMap(won: 24);
        Open();
        Notices.ThankYou.Show().Forget();
        map.Step(60);
        ServerGrant.Book([new("7", "Coins", [RewardInfo.Coin(100)])], "test"); // waits until the popup is closed
        var bar = map.World.Scenes.Active.Root.FindBelow<CoinStatusBarHandler>()!.Thing.Child("Text")!.Find<Label>()!;
        List<int> shown = [];
        for (var frame = 0; frame < 900; frame++)
        {
            if (frame % 60 == 59) map.PressEscape();
            map.Step();
            shown.Add(int.Parse(bar.Text));
        }
        Assert.That(shown, Is.Ordered);
        Assert.That(shown[^1], Is.EqualTo(Wallet.GetItemCount("coin")));
    }

    [Test]
    public void Long_message_keeps_its_button_inside_the_window()
    {
        using var map = new OpenMap(won: 24);
        var letter = string.Join(' ', Enumerable.Repeat("Thank you for all that you have told us.", 20));
        var rewards = BoosterInfo.All.Select(booster => new RewardInfo(RewardType.COUNT, booster.InventoryItemId, 1));
        PresentPopup.Kind.Show(new("Hello", letter, "OK", "", [.. rewards])).Forget();
        map.Step(60);
        var button = PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Find(label => label.Text == "OK")!;
        Assert.That(Math.Abs(button.Thing.WorldPosition.Y), Is.LessThan(map.World.Screen.Y / 2));
    }

    private static void Open()
    {
        NativeInterface.Alerts = new Alerts();
        MakersMail.Open();
    }
}
