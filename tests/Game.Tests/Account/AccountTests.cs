using Coppermere.Storage;
using Tarnwick;
using VelModule.Lynxwood;
using VelModule.Network;
using VelModule.TWConsent;
using VovUzorudid.Helios;

namespace Custom.Tests.Account;

public sealed class AccountTests
{
    private const string Done = """{ "result": "success", "isEqual": true, "lastUpdatedAt": "now" }""";

    private GameScreen _game;
    private string _deletion; // the server's response to a request to delete the account

    [SetUp]
    public void Open()
    {
        _game = new();
        _deletion = Done;
        LocalServers.Add("account", (request, _) => LocalServers.Text(request.RequestUri!.AbsolutePath switch
        {
            "/CreateId" => """{ "result": "success", "userId": "4821-7730-5519", "password": "secret", "session": "open" }""",
            "/GetSocialId" => """{ "result": "not found" }""",
            "/DeleteId" => _deletion,
            _ => Done,
        }));
        LocalServers.Add("saves", (_, _) => LocalServers.Text(Done));
        SignInProvider.Open();
        SettingPopup.Kind.Show().Forget();
        _game.Step(60);
        HeliosHelper.InitAsync().Forget();
        Until(() => HeliosHelper.IsReady);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Settings_show_the_signed_in_player()
    {
        Assert.That(Texts, Does.Contain("Guest 4821").And.Contain("Saved here only"));
        _game.Press("<sprite=0> Save");
        _game.Step(60);
        _game.Press("Sign in");
        _game.Step(60);
        _game.PressEscape(); // the player cancels first, and then tries again
        Until(() => GameScreen.Popup == nameof(SaveYourProgressPopup) && !PopupManager.IsChanging);
        _game.Press("Sign in");
        _game.Step(60);
        _game.Press("Me!");
        Until(() => GameScreen.Popup == Notices.GameSaved.Name && !PopupManager.IsChanging);
        _game.Press("OK");
        Until(() => GameScreen.Popup == nameof(SettingPopup) && !PopupManager.IsChanging);
        Assert.That(Texts, Does.Contain("Robin").And.Contain("Garden Post"));

        _game.Press("Sign out");
        _game.Step(60);
        _game.Click(PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>().First(button => button.Text == "Sign out").Thing);
        Until(() => GameScreen.Popup == nameof(SettingPopup) && !PopupManager.IsChanging);
        Assert.That(Texts, Does.Contain("Guest 4821"));

        var copied = "";
        _game.World.Copy = text => copied = text;
        _game.Click("Copy");
        Assert.That(copied, Is.EqualTo("4821-7730-5519"));
    }

    [Test]
    public void Signed_in_player_can_unlink_the_game()
    {
        SignIn();
        _game.Press("Sign out");
        Until(() => GameScreen.Popup == Notices.SignOut.Name && !PopupManager.IsChanging);
        _game.Press("Unlink");
        Until(() => GameScreen.Popup == Notices.Unlink.Name && !PopupManager.IsChanging);
        _game.Press("Unlink");
        Until(() => GameScreen.Popup == nameof(SettingPopup) && Texts.Contains("Guest 4821"));
        // Changes wait for upload, so the next player who signs in is asked before this game is replaced.
        Until(() => Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length > 0);
    }

    [TestCase(Done, true)]
    [TestCase("""{ "result": "failure", "reason": "not now" }""", false)]
    [TestCase("", false)]
    public void Local_data_is_deleted_only_after_the_account(string answer, bool isDeleted)
    {
        var stored = Preferences.Current;
        stored.SetInt("coins", 7);
        _deletion = answer;
        Delete();
        Assert.That((stored.GetInt("coins"), HeliosHelper.IsReady), Is.EqualTo(isDeleted ? (0, false) : (7, true)));
        _game.Step(60);
        _game.PressEscape();
        _game.Step(60);
        Assert.That(_game.World.App.IsQuitting, Is.EqualTo(isDeleted));
        Assert.That(_game.TakeErrors(), Has.Length.EqualTo(isDeleted ? 0 : 1), "the reason is logged");
    }

    [Test]
    public void Deleting_the_local_game_keeps_the_account_of_a_signed_out_player()
    {
        SignIn();
        HeliosHelper.SocialLogout().Forget();
        Until(() => Texts.Contains("Guest 4821"));
        var stored = Preferences.Current;
        stored.SetInt("coins", 7);
        _deletion = ""; // the game must not ask the server: this empty response would prevent the deletion
        Delete(Notices.GameDeleted.Name);
        Assert.That(stored.GetInt("coins"), Is.Zero);
    }

    [Test]
    public void Account_deleted_elsewhere_ends_the_game_even_if_its_server_was_unreachable_at_first()
    {
        NativeInterface.Alerts = new Alerts();
        LocalServers.Add("account", (_, _) => LocalServers.Text(""));
        HeliosHelper.InitAsync().Forget();
        Until(() => HeliosHelper.CurrentState == LoginState.Disconnected);
        LocalServers.Add("account", (_, _) => LocalServers.Text("""{ "result": "deleted" }"""));
        _game.Press("Delete account"); // connects again
        _game.Step(60);
        _game.PressEscape();
        _game.Step(60);
        _game.Press("Quit game");
        Until(() => _game.World.App.IsQuitting);
    }

    private void SignIn()
    {
        CloudSave.SignIn(SignInProvider.All[0]).Forget();
        Until(() => GameScreen.Popup == nameof(SignInPopup) && !PopupManager.IsChanging);
        _game.Press("Me!");
        Until(() => GameScreen.Popup == Notices.GameSaved.Name && !PopupManager.IsChanging);
        _game.Press("OK");
        Until(() => GameScreen.Popup == nameof(SettingPopup) && !PopupManager.IsChanging);
    }

    private void Delete(string popup = nameof(TranslatedNotice))
    {
        _game.Press("Delete account");
        _game.Step(60);
        foreach (var checkBox in _game.World.Scenes.Active.Root.FindAllBelow<CheckBox>().ToArray()) _game.Click(checkBox.Thing);
        _game.Press("Go on");
        _game.Step(60);
        foreach (var character in "delete") _game.World.Input.ReportTyped(character);
        _game.Step();
        _game.Press("Delete");
        Until(() => GameScreen.Popup == popup);
    }

    private IEnumerable<string> Texts => _game.World.Scenes.Active.Root.FindAllBelow<Label>().Select(label => label.Text);

    private void Until(Func<bool> isTrue) => Assert.That(SpinWait.SpinUntil(() =>
    {
        _game.Step();
        return isTrue();
    }, millisecondsTimeout: 60_000));
}
