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
    public void Rating_question_comes_once_a_day_until_the_player_has_rated(string answer, string next, string end, bool hasRated)
    {
        PlayerInfo.Clear(20);
        LocalServers.Add("opinions", (_, _) => LocalServers.Text("""{ "result": "success" }"""));
        Assert.That(RateHandler.CanShowRatePopup());
        Notices.HavingFun.Show().Forget();
        Press(answer);
        Assert.That(_game.Until(() => GameScreen.Popup == next && !PopupManager.IsChanging, 60));
        if (hasRated) _game.Click("Star4");
        Press(end);
        Assert.That(_game.Until(() => GameScreen.Popup == (hasRated ? Notices.ThankYou.Name : null), 60));
        Assert.That((RateHandler.CanShowRatePopup(), RateHandler.DidRate), Is.EqualTo((false, hasRated)));
    }

    [Test]
    public void Opinion_can_be_sent_again_after_an_error()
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
    public void Pasted_text_is_cut_to_the_maximum_length()
    {
        _game.World.Paste = () => new('a', 3000);
        OpinionPopup.Kind.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        _game.Click("Field");
        var field = FocusedField.Current.Field!;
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
    public void Comment_can_be_written_with_the_keyboard_only(params Key[] toSend)
    {
        LocalServers.Add("opinions", (_, _) => LocalServers.Text("""{ "result": "success" }"""));
        OpinionPopup.Kind.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        foreach (var key in (Key[])[Key.Tab, Key.Enter, Key.Right, Key.Right, Key.Down, Key.Enter]) _game.Press(key);
        Assert.That(FocusedField.IsTyping);
        _game.Write("More cherries!");
        foreach (var key in (Key[])[.. toSend, Key.Enter]) _game.Press(key);
        Assert.That(_game.Until(() => GameScreen.Popup == Notices.ThankYou.Name, 60));
    }

    [Test]
    public void Button_copies_the_makers_address()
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
    public void News_is_shown_once_after_an_update(string before, string shown, bool isNews)
    {
        Preferences.Current.SetString("LAST_SYNC_VERSION_KEY", before);
        VersionMigration.Current.CheckSyncVersion();
        Assert.That(UpdatePopup.CanShow, Is.EqualTo(isNews));
        UpdatePopup.Kind.Show().Forget();
        _game.Step(60);
        Assert.That((UpdatePopup.CanShow, Preferences.Current.GetString("RECENT_SHOW_UPDATE_POPUP_VERSION")), Is.EqualTo((false, shown)));
    }

    [TestCase("Stay", false)]
    [TestCase("Quit", true)]
    public void Leaving_the_game_needs_confirmation(string answer, bool leaves)
    {
        Notices.Exit.Show().Forget();
        Press(answer);
        Assert.That(_game.World.App.IsQuitting, Is.EqualTo(leaves));
    }

    [Test]
    public void Enter_closes_the_exit_question_and_keeps_the_game_running()
    {
        Notices.Exit.Show().Forget();
        _game.Until(() => !PopupManager.IsChanging);
        _game.World.Input.ReportKeyDown(Key.Enter);
        _game.Step(2);
        _game.World.Input.ReportKeyUp(Key.Enter);
        Assert.That((_game.Until(() => GameScreen.Popup is null, 60), _game.World.App.IsQuitting), Is.EqualTo((true, false)));
    }

    [Test]
    public void Accidental_input_starts_no_new_game()
    {
        var answer = Notices.NewPlayer.Show();
        _game.Until(() => !PopupManager.IsChanging);
        foreach (var button in PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>()) _game.Click(button.Thing);
        _game.Press(Key.Enter);
        Assert.That(GameScreen.Popup, Is.EqualTo(Notices.NewPlayer.Name));
        Press("This one");
        Assert.That(_game.Until(() => answer.IsCompleted) && answer.Result == false);
    }

    private void Press(string button)
    {
        _game.Until(() => !PopupManager.IsChanging);
        _game.Press(button);
    }
}
