using System.Net;
using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;
using Backend = VovUzorudid.Helios.Backend;

namespace Coppermere.Account.Tests;

/// <summary>Tests the login and saved games together, with the servers that players use.</summary>
public sealed class SignInTests : AccountFixture, IDataConflictResolver
{
    private ResolveDataConflictResult? _choice; // null if the player must not be asked

    private bool? _wantsNewGame;

    private Action? _duringChoice; // runs while the player is choosing

    private string _shown = ""; // levels of the server's games in all questions that the player has seen

    public bool IsReadyToResolve => true;

    [SetUp]
    public void ResetChoice() => (_duringChoice, _shown) = (null, "");

    public Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        _duringChoice?.Invoke();
        _shown += $"{server.Level} ";
        return Task.FromResult(_choice!.Value);
    }

    [TestCase(null, 0, 60, Description = "a new computer")]
    [TestCase(ResolveDataConflictResult.SelectServer, 5, 60)]
    [TestCase(ResolveDataConflictResult.SelectClient, 5, 5)]
    public void Game_follows_the_player_to_other_computers(ResolveDataConflictResult? choice, int localLevel, int level)
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(60);
        SignIn();

        _choice = choice;
        Open(second);
        if (localLevel > 0) Win(localLevel);
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal()), Is.EqualTo((level, 3)));

        _choice = level < 60 ? ResolveDataConflictResult.SelectServer : null; // null: the first computer has more progress, so the player isn't asked
        foreach (var computer in new[] { first, second, first })
        {
            Open(computer);
            Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(level++));
            Win(level);
        }
    }

    [TestCase(ResolveDataConflictResult.SelectServer, 60, "5 ")]
    [TestCase(ResolveDataConflictResult.SelectClient, 7, "5 60 ")]
    public void Progress_on_another_computer_during_the_choice_is_not_lost_without_a_question(ResolveDataConflictResult choice, int level, string shown)
    {
        Open(new());
        Win(5);
        SignIn();
        var file = Directory.GetFiles(Path.Combine(Folder, "games")).Single();
        var before = File.ReadAllText(file);
        Win(60);
        var after = File.ReadAllText(file);
        File.WriteAllText(file, before);

        (_choice, _duringChoice) = (choice, () => File.WriteAllText(file, after));
        Open(new());
        Win(7);
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, _shown), Is.EqualTo((level, shown)));
    }

    [Test]
    public void Switching_accounts_fails_if_the_sign_in_was_linked_elsewhere_during_the_choice()
    {
        Open(new());
        Win(5);
        SignIn();
        var (previousAccount, person) = (HeliosHelper.UserId!, Directory.GetFiles(Path.Combine(Folder, "people")).Single());
        Open(new());
        Win(7);
        _choice = ResolveDataConflictResult.SelectServer;
        _duringChoice = () => File.WriteAllText(person, File.ReadAllText(person).Replace(previousAccount, HeliosHelper.UserId));
        Assert.That((SignInAs("fox"), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((LoginResult.VelLoginFail, 7)));
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(7));
    }

    Task<bool?> IDataConflictResolver.WantsNewGame() => Task.FromResult(_wantsNewGame);

    [TestCase(ResolveDataConflictResult.SelectServer, 5)]
    [TestCase(ResolveDataConflictResult.SelectClient, 6)]
    public void Progress_after_signing_out_stays_local_until_the_player_signs_in_and_chooses(ResolveDataConflictResult choice, int level)
    {
        Open(new());
        Win(5);
        SignIn();
        SignOut();
        Win(6);
        Wait(seconds: 1);
        Assert.That(Preferences.Current.GetString("MIRRORLEAF_UNSENT"), Is.Not.Empty);
        _choice = choice;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(level));
    }

    [Test]
    public void Event_progress_after_signing_out_is_kept_without_a_question()
    {
        Open(new());
        EventDays.Open(nameof(DailyQuestManager));
        Win(5);
        SignIn();
        SignOut();
        LevelJournal.Current.Begin(5);
        DailyQuestManager.Instance.AddProgressInLevel(2);
        Win(5);
        SignIn();
        Assert.That(DailyQuestManager.Instance.CurrentProgress, Is.EqualTo(2));
    }

    [TestCase(true, 0)]
    [TestCase(false, 7)]
    public void Two_players_on_one_computer_have_separate_games(bool wantsNewGame, int level)
    {
        (_choice, _wantsNewGame) = (null, wantsNewGame);
        Open(new());
        Win(5);
        SignIn();
        PreferenceSaver.Set("SHOWN_IN_RANKS", true);
        SignOut();
        Win(7);
        var hammers = wantsNewGame ? 3 : Wallet.GetItemCount("hammer"); // a chest may have contained another hammer
        SignIn("owl");
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal(), Wallet.GetItemCount("hammer")),
            Is.EqualTo((level, level == 0 ? 0 : 6, hammers)));
        Assert.That(Preferences.Current.HasKey("SHOWN_IN_RANKS"), Is.False, "new players are asked again");
        Win(60);

        SignOut();
        _choice = ResolveDataConflictResult.SelectServer;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(wantsNewGame ? 7 : 5), "the first player has their own game");
        SignOut();
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(60));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Progress_after_signing_out_waits_for_its_player_when_somebody_else_signs_in(bool hasGame)
    {
        (_choice, _wantsNewGame) = (ResolveDataConflictResult.SelectServer, true);
        Open(new());
        if (hasGame)
        {
            Win(60);
            SignIn("owl");
            Open(new());
        }
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(hasGame ? 60 : 0));
        SignOut();
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(7));
    }

    [Test]
    public void Offline_progress_is_not_offered_to_the_next_player()
    {
        Open(new());
        Win(60);
        SignIn("owl");
        Open(new());
        Win(5);
        SignIn();
        LocalServers.Add("saves", (_, _) => LocalServers.Text(""));
        LevelJournal.Current.Win(70);
        SignOut();
        LocalServers.Add("saves", SaveServer.Make(new(Folder, isShared: true)).Answer);
        _choice = null;
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(60));
        SignOut();
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(70));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Deleting_an_account_keeps_what_others_have_won_since_its_owner_signed_out(bool isPlayedOn)
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(5);
        SignIn();
        SignOut();
        if (isPlayedOn) Win(60);
        Open(second);
        SignIn();
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(ErrorReason.Ok));

        Preferences.Current = first;
        Restart();
        MirrorleafHelper.Init();
        HeliosHelper.InitAsync().Forget();
        Assert.That(SpinWait.SpinUntil(() =>
        {
            Loop.Step();
            return HeliosHelper.IsReady || Loop.App.IsQuitting;
        }, millisecondsTimeout: 60_000));
        HeliosHelper.CheckAccountDeletion();
        Assert.That((HeliosHelper.IsReady, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((isPlayedOn, isPlayedOn ? 60 : 0)));
    }

    [TestCase(false)]
    [TestCase(true, Description = "plays on before signing in")]
    public void Deleting_an_account_keeps_the_waiting_game_of_another_player(bool playsOn)
    {
        var first = new Preferences();
        Open(first);
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        Open(new());
        SignIn();
        Win(6);
        Open(first);
        _wantsNewGame = true;
        SignIn("owl");
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(ErrorReason.Ok));
        PlayerInfo.DeleteOwnData();

        Open(first);
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.Zero);
        if (playsOn) Win(1);
        (_choice, _shown) = (ResolveDataConflictResult.SelectClient, "");
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, _shown), Is.EqualTo((7, playsOn ? "6 1 " : "6 ")));
    }

    [Test]
    public void Progress_on_another_computer_after_signing_out_is_not_overwritten()
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        Open(second);
        SignIn();
        Win(7);
        Wallet.Gain("hammer", 100, "test");
        WaitUntilSaved();
        Open(first);
        _wantsNewGame = true;
        SignIn("owl");
        Open(second);
        Assert.That(Wallet.GetItemCount("hammer"), Is.GreaterThan(100));
    }

    [Test]
    public void New_game_does_not_replace_one_that_cannot_be_saved()
    {
        Open(new());
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        LocalServers.Add("saves", (_, _) => LocalServers.Text(""));
        _wantsNewGame = true;
        Assert.That(SignInAs("owl"), Is.EqualTo(LoginResult.VelLoginFail), "the player is told about the failure");
        Assert.That((HeliosHelper.IsSocialLoggedIn, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, 7)));
    }

    [TestCase(true, 0)]
    [TestCase(false, 5)]
    public void Player_whose_first_sign_in_was_interrupted_does_not_get_the_account_of_another_player(bool wantsNewGame, int level)
    {
        var computer = new Preferences();
        Open(computer);
        Win(5);
        SignIn();
        SignOut();
        Open(new());
        SignInAs("owl"); // the sign-in is interrupted before the game is uploaded

        (_choice, _wantsNewGame) = (null, null);
        Open(computer);
        var first = HeliosHelper.UserId;
        SignInAs("owl");
        Assert.That((HeliosHelper.IsSocialLoggedIn, MirrorleafHelper.IsConflictPostponed), Is.EqualTo((false, true)), "the player has canceled");
        SignOut();
        _wantsNewGame = wantsNewGame;
        SignIn("owl");
        Assert.That((HeliosHelper.UserId == first, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, level)));
        Open(new());
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(level));
    }

    [TestCase("/LinkSocialId", false)]
    [TestCase("/UpdateDeviceId", false)]
    [TestCase("/UpdateDeviceId", true, Description = "an earlier sign-in on another computer was interrupted")]
    public void Account_belongs_to_its_player_even_if_the_response_to_the_sign_in_is_lost(string path, bool hasAccount)
    {
        if (hasAccount)
        {
            Open(new());
            SignInAs("fox");
        }
        Open(new());
        Win(5);
        var folder = new ServerFolder(Folder, isShared: true);
        var servers = new Dictionary<string, LocalServer> { ["account"] = AccountServer.Make(folder).Answer, ["saves"] = SaveServer.Make(folder).Answer };
        foreach (var (name, server) in servers)
        {
            LocalServers.Add(name, async (request, stop) =>
            {
                var answer = await server(request, stop);
                return request.RequestUri!.AbsolutePath == path ? new(HttpStatusCode.BadGateway) : answer;
            });
        }
        Assert.That(Await(MirrorleafHelper.SyncWithLoginResult(SignInAs("fox"))), Is.Not.EqualTo(SyncResult.Success));
        SignOut();
        foreach (var (name, server) in servers) LocalServers.Add(name, server);
        var first = HeliosHelper.UserId;
        _wantsNewGame = true;
        SignIn("owl");
        Assert.That(HeliosHelper.UserId, Is.Not.EqualTo(first));
    }

    [Test]
    public void Copying_the_game_of_another_player_leaves_the_original()
    {
        Open(new());
        Win(60);
        SignIn("owl");
        Open(new());
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        _choice = ResolveDataConflictResult.SelectClient;
        SignIn("owl");
        Win(8);
        SignOut();
        _choice = ResolveDataConflictResult.SelectServer;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(5));
        SignOut();
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(8));
    }

    [Test]
    public void Unsaved_progress_stays_with_its_player_when_another_player_copies_the_game()
    {
        Open(new());
        Win(5);
        SignIn();
        LevelJournal.Current.Win(6);
        SignOut();
        _wantsNewGame = false;
        SignIn("owl");
        SignOut();
        _choice = ResolveDataConflictResult.SelectServer;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(6));
    }

    [Test]
    public void Offline_progress_stays_with_its_player_when_another_player_copies_the_game()
    {
        var computer = new Preferences();
        Open(computer);
        SignOut(); // signs out first, as the game does before each sign-in
        SignInAs("fox"); // the computer is turned off before the first sync
        AnswerBy("off");
        Open(computer);
        LevelJournal.Current.Win(6);
        SignOut();
        AnswerBy("account");
        _wantsNewGame = false;
        SignIn("owl");
        SignOut();
        (_choice, _wantsNewGame) = (ResolveDataConflictResult.SelectServer, true);
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(6));
    }

    [Test]
    public void Purchases_on_another_computer_are_not_replaced_by_progress_after_signing_out()
    {
        var first = new Preferences();
        Open(first);
        Win(5);
        SignIn();
        SignOut();
        Wallet.Gain("coin", 7, "test");
        Open(new());
        SignIn();
        Wallet.Gain("coin", 1000, "test");
        WaitUntilSaved();

        Open(first);
        _wantsNewGame = true;
        SignIn("owl");
        Open(new());
        SignIn();
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(1000));

        Open(first);
        SignOut();
        _choice = ResolveDataConflictResult.SelectClient;
        SignIn();
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(7), "the first computer has kept its game for the player");
    }

    [Test]
    public void Unsaved_progress_is_uploaded_when_the_sign_in_is_linked_to_its_account_again()
    {
        var first = new Preferences();
        Open(first);
        Win(5);
        SignIn();
        LevelJournal.Current.Win(6);
        _choice = ResolveDataConflictResult.SelectClient;
        Open(new());
        Win(7);
        SignIn();
        Open(first);
        WaitUntilSaved();
    }

    [Test]
    public void Unlinking_leaves_the_account_to_others_who_share_it()
    {
        Open(new());
        Win(5);
        SignIn();
        var link = Backend.LinkSocialId(HeliosHelper.SessionKey, new($"{Service}", "owl", ""), SocialToken.For($"{Service}", "owl"));
        Assert.That(Await(link)!.result, Is.EqualTo("success"));
        Open(new());
        SignIn("owl");
        Await(HeliosHelper.DisconnectSocialLogin());
        Win(7);
        _wantsNewGame = true;
        SignIn("owl");
        Open(new());
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(5));
    }

    [Test]
    public void Progress_after_an_offline_start_is_uploaded_when_the_servers_are_back()
    {
        var computer = new Preferences();
        Open(computer);
        Win(5);
        SignIn();
        LocalServers.Add("account", (_, _) => LocalServers.Text(""));
        Open(computer);
        HeliosHelper.OnCompleteInit += (login, _) => MirrorleafHelper.SyncWithLoginResult(login).Forget();
        LocalServers.Add("account", AccountServer.Make(new(Folder, isShared: true)).Answer);
        Win(6);
    }

    [Test]
    public void Sign_in_after_unlinking_starts_a_new_game()
    {
        Open(new());
        Win(5);
        SignIn();
        Assert.That((Await(HeliosHelper.DisconnectSocialLogin()), HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, false)));
        _wantsNewGame = null;
        Assert.That(SignInAs("fox"), Is.EqualTo(LoginResult.NativeLoginFail), "the player has canceled");
        _wantsNewGame = true;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.Zero);
    }

    [TestCase("accounts")]
    [TestCase("people")]
    [TestCase("games")]
    public void Damaged_server_records_do_not_lock_players_out(string kind)
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(60);
        SignIn();
        Open(second);
        SignIn();
        foreach (var file in Directory.GetFiles(Path.Combine(Folder, kind))) File.WriteAllText(file, "{");
        foreach (var computer in new[] { first, second, first })
        {
            Open(computer);
            Assert.That((HeliosHelper.IsReady, HeliosHelper.IsSocialLoggedIn, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((true, true, 60)));
            Assert.That(Await(MirrorleafHelper.Sync()).Result, Is.EqualTo(SyncResult.Success));
        }
        Assert.That(Await(HeliosHelper.DeleteUser()), Is.EqualTo(ErrorReason.Ok));
    }

    [Test]
    public void Older_game_from_a_server_backup_is_only_loaded_if_the_player_chooses_it()
    {
        var computer = new Preferences();
        Open(computer);
        Win(5);
        SignIn();
        var games = Directory.GetFiles(Path.Combine(Folder, "games")).ToDictionary(file => file, File.ReadAllText);
        Win(60);
        foreach (var (file, text) in games) File.WriteAllText(file, text);
        _choice = ResolveDataConflictResult.SelectClient;
        Open(computer);
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(60));
    }

    private void Open(Preferences computer)
    {
        var login = StartOn(computer, open: () =>
        {
            MirrorleafHelper.Init();
            MirrorleafHelper.SetDataConflictResolver(this);
        });
        Await(MirrorleafHelper.SyncWithLoginResult(login));
    }

    private void SignIn(string player = "fox")
    {
        Assert.That(Await(MirrorleafHelper.SyncWithLoginResult(SignInAs(player))), Is.EqualTo(SyncResult.Success));
        WaitUntilSaved();
    }

    private void SignOut()
    {
        var end = HeliosHelper.SocialLogout();
        while (!end.IsCompleted) Loop.Step();
    }

    private void Win(int level)
    {
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(level), stars: 3);
        if (MirrorleafHelper.IsAllowedDataSync) WaitUntilSaved();
    }

    private void WaitUntilSaved() => Assert.That(SpinWait.SpinUntil(() =>
    {
        Loop.Step();
        return Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length == 0;
    }, millisecondsTimeout: 60_000));
}
