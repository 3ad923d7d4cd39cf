using Coppermere.Account;
using Tarnwick;
using VelModule.Lynxwood;

namespace Custom.Tests.Social;

public sealed class MakersMailTests
{
    [Test]
    public void Nobody_is_disturbed_in_a_level()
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
    public void On_the_map_a_message_is_read_and_its_gift_seen()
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
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)), "the next message waits");
        PopupManager.Close();
        Assert.That(map.Until(() => GameScreen.Popup == nameof(NoticePopup)));

        ServerGrant.Book([ServerGrant.Read("8", "shop", "piggybank", 1)!], "test"); // nothing that could be shown
    }

    private static void Open()
    {
        NativeInterface.Alerts = new Alerts();
        MakersMail.Open();
    }
}
