using Coppermere.Storage;
using Tarnwick;
using VelModule.Lynxwood;
using VelModule.Network;

namespace Custom.Tests.Popups;

public sealed class NoticeTests
{
    private GameScreen _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase("Yes!", "OpinionPopup", "Send", true)]
    [TestCase("Not really", "SendUsFeedbackPopup", "No, thanks", false)]
    public void Players_are_asked_for_their_opinion_once_a_day_until_they_have_praised_the_game(string answer, string next, string end, bool isDone)
    {
        PlayerInfo.Clear(20);
        LocalServers.Add("opinions", (_, _) => LocalServers.Text("""{ "result": "success" }"""));
        Assert.That(RateHandler.CanShowRatePopup());
        Notices.HavingFun.Show().Forget();
        Press(answer);
        Assert.That(_game.Until(() => GameScreen.Popup == next && !PopupManager.IsChanging, 60));
        if (isDone) _game.Click("Star4");
        Press(end);
        Assert.That(_game.Until(() => GameScreen.Popup == (isDone ? Notices.ThankYou.Name : null), 60));
        Assert.That((RateHandler.CanShowRatePopup(), RateHandler.DidRate), Is.EqualTo((false, isDone)));
    }

    [Test]
    public void An_opinion_that_nobody_gets_can_be_sent_again()
    {
        LocalServers.Add("opinions", (_, _) => throw new HttpRequestException("Nobody answers."));
        OpinionPopup.Kind.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        _game.Click("Star4");
        Press("Send");
        Assert.That(_game.Until(() => GameScreen.Popup == Notices.NoConnection.Name, 60));
        Press("OK");
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(OpinionPopup), 60));
        Assert.That(RateHandler.DidRate, Is.False);
    }

    [Test]
    public void What_the_player_says_is_as_long_as_there_is_room_also_when_he_pastes_it()
    {
        _game.World.Paste = () => new('a', 3000);
        OpinionPopup.Kind.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        _game.Click("Field");
        var field = ChosenField.Current.Field!;
        _game.World.Input.ReportKeyDown(Key.LeftControl);
        foreach (var key in (Key[])[Key.V, Key.A])
        {
            _game.World.Input.ReportKeyDown(key);
            _game.Step();
            _game.World.Input.ReportKeyUp(key);
            _game.Step();
        }
        _game.World.Input.ReportKeyUp(Key.LeftControl);
        _game.Step();
        var pasted = field.Text.Length;
        _game.World.Input.ReportTyped('b');
        _game.Step();
        Assert.That((pasted, field.Text), Is.EqualTo((140, "b")));
    }

    [TestCase(Key.Enter, Key.Down)]
    [TestCase(Key.Tab)]
    public void Whoever_has_no_mouse_can_say_more_too(params Key[] toSend)
    {
        LocalServers.Add("opinions", (_, _) => LocalServers.Text("""{ "result": "success" }"""));
        OpinionPopup.Kind.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        foreach (var key in (Key[])[Key.Tab, Key.Enter, Key.Right, Key.Right, Key.Down, Key.Enter]) _game.Press(key);
        Assert.That(ChosenField.IsWriting);
        _game.Write("More cherries!");
        foreach (var key in (Key[])[.. toSend, Key.Enter]) _game.Press(key);
        Assert.That(_game.Until(() => GameScreen.Popup == Notices.ThankYou.Name, 60));
    }

    [Test]
    public void Who_asks_for_the_makers_gets_their_address_at_once()
    {
        var copied = "";
        _game.World.Copy = text => copied = text;
        _ = new HelpShiftManager(address => Notices.WriteTo(address).Show().Forget());
        HelpPopup.Kind.Show(Question.All).Forget();
        Press("Write to us");
        Press("Copy");
        Assert.That(copied, Is.EqualTo("help@coppermere.invalid"));
    }

    [TestCase("23.1231.00", "24.0101.00", true)]
    [TestCase("24.0101.00", "24.0101.00", false)]
    public void Only_what_the_player_does_not_know_is_news(string before, string shown, bool isNews)
    {
        Preferences.Current.SetString("LAST_SYNC_VERSION_KEY", before);
        VersionNews.Current.CheckSyncVersion();
        Assert.That(UpdatePopup.CanShow, Is.EqualTo(isNews));
        UpdatePopup.Kind.Show().Forget();
        _game.Step(60);
        Assert.That((UpdatePopup.CanShow, Preferences.Current.GetString("RECENT_SHOW_UPDATE_POPUP_VERSION")), Is.EqualTo((false, shown)));
    }

    [TestCase("Stay", false)]
    [TestCase("Quit", true)]
    public void Leaving_the_game_is_asked_for(string answer, bool leaves)
    {
        Notices.Exit.Show().Forget();
        Press(answer);
        Assert.That(_game.World.App.IsQuitting, Is.EqualTo(leaves));
    }

    [Test]
    public void Enter_goes_on_with_the_game()
    {
        Notices.Exit.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        _game.World.Input.ReportKeyDown(Key.Enter);
        _game.Step(2);
        _game.World.Input.ReportKeyUp(Key.Enter);
        Assert.That((_game.Until(() => GameScreen.Popup is null, 60), _game.World.App.IsQuitting), Is.EqualTo((true, false)));
    }

    [Test]
    public void No_hasty_hand_begins_a_new_game()
    {
        var answer = Notices.NewPlayer.Show();
        _game.Until(() => !PopupManager.IsChanging);
        foreach (var button in PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>()) _game.Click(button.Thing);
        _game.Press(Key.Enter);
        Assert.That(GameScreen.Popup, Is.EqualTo(Notices.NewPlayer.Name));
        Press("This one");
        Assert.That(_game.Until(() => answer.IsCompleted) && answer.Result == false);
    }

    private void Press(string words)
    {
        _game.Until(() => !PopupManager.IsChanging);
        _game.Press(words);
    }
}
