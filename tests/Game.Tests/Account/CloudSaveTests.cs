using Coppermere.Account;
using VelModule.Core;
using VelModule.Lynxwood;
using VelModule.Network;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;

namespace Custom.Tests.Account;

public sealed class CloudSaveTests
{
    private string _folder;

    [SetUp]
    public void OpenServers()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        var servers = new ServerFolder(_folder, isShared: true);
        LocalServers.Add("account", AccountServer.Make(servers).Answer);
        LocalServers.Add("saves", SaveServer.Make(servers).Answer);
        using var first = OpenGame(won: 30);
        first.Press("Me!");
        Answer(first, Notices.GameSaved.Name, "OK");
    }

    [TestCase("Account", "Level 31")]
    [TestCase("Computer", "Level 4")]
    public void Sign_in_on_a_second_computer_lets_the_player_choose_a_game(string choice, string level)
    {
        using var second = OpenGame(won: 3);
        second.Press("Me!");
        UntilPopup(second, nameof(SyncDataSelectPopup));
        var card = PopupManager.CurrentPopup!.Thing.FindAllBelow<DataSyncSelectItem>().Single(card => card.Thing.Name == choice);
        second.Click(card.Thing.FindBelow<TextButton>()!.Thing);
        UntilPopup(second, nameof(NoticePopup));
        // These clicks are ignored: in the first second, the buttons take no clicks, because the answer can't be undone.
        foreach (var answer in PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>()) second.Click(answer.Thing);
        Answer(second, nameof(NoticePopup), "Keep it");
        Answer(second, Notices.GameSaved.Name, "OK");
        UntilMapShows(second, level);
    }

    [Test]
    public void Closing_the_choice_of_saved_games_keeps_the_local_game_and_allows_another_sign_in()
    {
        using var second = OpenGame(won: 3);
        second.Press("Me!");
        UntilPopup(second, nameof(SyncDataSelectPopup));
        second.PressEscape();
        Until(second, () =>
        {
            if (GameScreen.Popup is null) CloudSave.SignIn(SignInProvider.All[0]).Forget();
            return GameScreen.Popup == nameof(SignInPopup);
        });
        Assert.That((HeliosHelper.IsSocialLoggedIn, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, 3)));
    }

    [TestCase(0, "1")]
    [TestCase(319, "320")]
    [TestCase(320, "320", Description = "there is no next level")]
    [TestCase(340, "340", Description = "from a newer version with more levels")]
    public void Choice_of_saved_games_shows_the_next_level_or_the_last_one(int won, string level)
    {
        using var game = new GameScreen();
        PlayerInfo.Clear(won);
        SyncDataSelectPopup.Kind.Show(new(MirrorleafHelper.ClientGame, MirrorleafHelper.ClientGame)).Forget();
        game.Step(60);
        foreach (var card in PopupManager.CurrentPopup!.Thing.FindAllBelow<DataSyncSelectItem>())
            Assert.That(card.Thing.Child("Level/Number")!.Find<Label>()!.Text, Is.EqualTo(level));
        game.Press("Choose");
        game.Step(60);
        Assert.That(PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Select(label => label.Text), Has.Some.StartsWith($"Level {level},"));
    }

    [Test]
    [SetCulture("fa-IR")] // Persian has its own calendar and digits
    public void Choice_of_saved_games_shows_readable_dates_in_every_country()
    {
        using var game = new GameScreen();
        var clock = GameLoop.Current.GetSingleton<DeviceClock>();
        clock.TimeDiff = (long)(new DateTime(2030, 1, 5, 12, 0, 30).ToUniversalTime() - DateTimeWrapper.NowUtc).TotalSeconds;
        var old = MirrorleafHelper.ClientGame;
        clock.TimeDiff += 3 * 24 * 60 * 60;
        SyncDataSelectPopup.Kind.Show(new(MirrorleafHelper.ClientGame, old)).Forget();
        game.Step(60);
        var texts = PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().Select(label => label.Text);
        Assert.That(texts.Where(text => text.EndsWith("12:00", StringComparison.Ordinal)), Is.EqualTo(["Today 12:00", "5 Jan 12:00"]));
    }

    [Test]
    public void Sign_in_without_a_local_game_loads_the_saved_game()
    {
        using var second = OpenGame(won: 0);
        second.Press("Me!");
        Answer(second, Notices.GameLoaded.Name, "OK");
        UntilMapShows(second, "Level 31");
    }

    [Test]
    public void Player_stays_a_guest_if_the_account_has_no_saved_game()
    {
        using var second = OpenGame(won: 0, SignInProvider.All[1], restoresGame: true);
        second.Press("Me!");
        Answer(second, Notices.NoSavedGame.Name, "OK");
        second.Step(60);
        Assert.That((HeliosHelper.IsSocialLoggedIn, CloudSave.CanRestoreGame), Is.EqualTo((false, true)));
        Assert.That(Directory.GetFiles(Path.Combine(_folder, "people")), Has.Length.EqualTo(1));

        CloudSave.SignIn(SignInProvider.All[0], restoresGame: true).Forget();
        UntilPopup(second, nameof(SignInPopup));
        second.Press("Me!");
        Answer(second, Notices.GameLoaded.Name, "OK");
        UntilMapShows(second, "Level 31");
    }

    [Test]
    public void Screen_is_locked_while_the_servers_sign_the_player_in()
    {
        using var game = OpenGame(won: 3);
        var answer = new TaskCompletionSource<HttpResponseMessage>();
        LocalServers.Add("account", (_, _) => answer.Task);
        game.Press("Me!");
        Until(game, () => GameScreen.Popup is null && !PopupManager.IsChanging);
        game.Step(2);
        Assert.That(ScreenLock.IsLock);
        answer.SetException(new HttpRequestException("The server is off."));
        Answer(game, Notices.TryAgain.Name, "Later");
        Until(game, () => GameScreen.Popup is null && !ScreenLock.IsLock);
    }

    [Test]
    public void Double_click_on_sign_in_chooses_no_player()
    {
        using var second = OpenGame(won: 0);
        second.Click(PopupManager.CurrentPopup!.Thing.FindBelow<TextButton>()!.Thing);
        second.Press(Key.Enter);
        Assert.That((HeliosHelper.IsSocialLoggedIn, GameScreen.Popup), Is.EqualTo((false, nameof(SignInPopup))));
    }

    [Test]
    public void Choice_of_saved_games_waits_until_other_popups_are_closed()
    {
        using var game = OpenGame(won: 0);
        game.Press("Me!");
        Answer(game, Notices.GameLoaded.Name, "OK");
        game.Step(60);
        var signOut = HeliosHelper.SocialLogout();
        Until(game, () => signOut.IsCompleted);
        LevelJournal.Current.Win(31);

        SettingPopup.Kind.Show().Forget();
        UntilPopup(game, nameof(SettingPopup));
        CloudSave.SignIn(SignInProvider.All[0]).Forget();
        UntilPopup(game, nameof(SignInPopup));
        game.Press("Me!");
        Until(game, () => MirrorleafHelper.HasConflict);
        game.Step();
        game.PressEscape();
        UntilPopup(game, nameof(SyncDataSelectPopup));
    }

    [Test]
    public void Signing_out_cancels_a_waiting_choice_of_saved_games()
    {
        using var game = OpenGame(won: 0);
        game.Press("Me!");
        Answer(game, Notices.GameLoaded.Name, "OK");
        game.Step(60);
        var file = Directory.GetFiles(Path.Combine(_folder, "games")).Single();
        var other = File.ReadAllText(file);
        LevelJournal.Current.Win(31);
        Until(game, () => File.ReadAllText(file) != other);
        File.WriteAllText(file, other); // as if another computer had replaced the game

        SettingPopup.Kind.Show().Forget();
        UntilPopup(game, nameof(SettingPopup));
        game.World.App.Pause();
        game.World.App.Resume();
        Until(game, () => MirrorleafHelper.HasConflict);
        LevelJournal.Current.Win(32);
        HeliosHelper.SocialLogout().Forget();
        game.PressEscape();
        game.Step(60);
        Assert.That((GameScreen.Popup, MirrorleafHelper.HasConflict), Is.EqualTo(((string?)null, false)), "others can't choose for the player");
    }

    [Test]
    public void New_game_reports_an_error_if_the_server_fails()
    {
        using var second = OpenGame(won: 0);
        second.Press("Me!");
        Answer(second, Notices.GameLoaded.Name, "OK");
        second.Step(60);
        var signOut = HeliosHelper.SocialLogout();
        Until(second, () => signOut.IsCompleted);
        LevelJournal.Current.Win(31);

        CloudSave.SignIn(SignInProvider.All[0]).Forget();
        UntilPopup(second, nameof(SignInPopup));
        second.Step(60);
        second.Click(PopupManager.CurrentPopup!.Thing.FindAllBelow<TextButton>()[1].Thing); // signs in as another player
        UntilPopup(second, Notices.NewPlayer.Name);
        LocalServers.Add("saves", (_, _) => LocalServers.Text(""));
        second.Press("New game");
        Answer(second, Notices.TryAgain.Name, "Later");
        Assert.That((HeliosHelper.IsSocialLoggedIn, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, 31)));
    }

    private static void UntilMapShows(OpenMap map, string level) =>
        Until(map, () => map.World.Scenes.Active.Root.FindAllBelow<Label>().Any(label => label.Text.Contains(level + "<")));

    /// <summary>Opens a game that shows the sign-in popup, in which the player picks a name.</summary>
    private static OpenMap OpenGame(int won, SignInProvider? provider = null, bool restoresGame = false)
    {
        provider ??= SignInProvider.All[0];
        var map = new OpenMap(won);
        LevelJournal.Current.Restore(won, stars: 1);
        SignInProvider.Open();
        CloudSave.Open(() => Director.Instance.IsDirectorInitialized);
        Director.Instance.Initialize().Forget();
        HeliosHelper.InitAsync().Forget();
        Until(map, () => HeliosHelper.IsReady && Director.Instance.IsDirectorInitialized);
        CloudSave.SignIn(provider, restoresGame).Forget();
        Assert.That(CloudSave.SignIn(provider).Result, Is.False, "only one sign-in at a time");
        UntilPopup(map, nameof(SignInPopup));
        return map;
    }

    private static void Answer(OpenMap map, string popup, string button)
    {
        UntilPopup(map, popup);
        map.Press(button);
    }

    private static void UntilPopup(OpenMap map, string name) => Until(map, () => GameScreen.Popup == name && !PopupManager.IsChanging);

    private static void Until(OpenMap map, Func<bool> isTrue) => Assert.That(SpinWait.SpinUntil(() =>
    {
        map.Step();
        return isTrue();
    }, millisecondsTimeout: 60_000));
}
