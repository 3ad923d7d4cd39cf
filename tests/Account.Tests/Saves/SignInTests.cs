using System.Net;
using VelModule.Network;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;
using Backend = VovUzorudid.Helios.Backend;

namespace Coppermere.Account.Tests;

/// <summary>With both servers, as players have it.</summary>
public sealed class SignInTests : AccountFixture, IDataConflictResolver
{
    private ResolveDataConflictResult? _choice; // the player must not be asked while there is none

    private bool? _wantsNewGame;

    private Action? _meanwhile; // happens while the player chooses

    private string _shown = ""; // the levels of his game elsewhere

    public bool IsReadyToResolve => true;

    [SetUp]
    public void ChooseInPeace() => (_meanwhile, _shown) = (null, "");

    public Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server)
    {
        _meanwhile?.Invoke();
        _shown += $"{server.Level} ";
        return Task.FromResult(_choice!.Value);
    }

    [TestCase(null, 0, 60, Description = "a new computer")]
    [TestCase(ResolveDataConflictResult.SelectServer, 5, 60)]
    [TestCase(ResolveDataConflictResult.SelectClient, 5, 5)]
    public void The_game_follows_the_player_to_all_his_computers(ResolveDataConflictResult? choice, int levelHere, int level)
    {
        var (first, second) = (new Preferences(), new Preferences());
        Open(first);
        Win(60);
        SignIn();

        _choice = choice;
        Open(second);
        if (levelHere > 0) Win(levelHere);
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal()), Is.EqualTo((level, 3)));

        _choice = level < 60 ? ResolveDataConflictResult.SelectServer : null; // the first computer has more
        foreach (var computer in new[] { first, second, first })
        {
            Open(computer);
            Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(level++));
            Win(level);
        }
    }

    [TestCase(ResolveDataConflictResult.SelectServer, 60, "5 ")]
    [TestCase(ResolveDataConflictResult.SelectClient, 7, "5 60 ")]
    public void Whoever_plays_on_at_his_other_computer_while_he_chooses_here_loses_nothing_unseen(ResolveDataConflictResult choice, int level, string shown)
    {
        Open(new());
        Win(5);
        SignIn();
        var file = Directory.GetFiles(Path.Combine(Folder, "games")).Single();
        var before = File.ReadAllText(file);
        Win(60);
        var after = File.ReadAllText(file);
        File.WriteAllText(file, before);

        (_choice, _meanwhile) = (choice, () => File.WriteAllText(file, after));
        Open(new());
        Win(7);
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, _shown), Is.EqualTo((level, shown)));
    }

    [Test]
    public void Nobody_goes_over_to_an_account_that_his_sign_in_has_left_while_he_was_choosing()
    {
        Open(new());
        Win(5);
        SignIn();
        var (left, person) = (HeliosHelper.UserId!, Directory.GetFiles(Path.Combine(Folder, "people")).Single());
        Open(new());
        Win(7);
        (_choice, _meanwhile) = (ResolveDataConflictResult.SelectServer, () => File.WriteAllText(person, File.ReadAllText(person).Replace(left, HeliosHelper.UserId)));
        Assert.That((SignInAs("fox"), PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((LoginResult.VelLoginFail, 7)));
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(7));
    }

    Task<bool?> IDataConflictResolver.WantsNewGame() => Task.FromResult(_wantsNewGame);

    [TestCase(ResolveDataConflictResult.SelectServer, 5)]
    [TestCase(ResolveDataConflictResult.SelectClient, 6)]
    public void Who_has_signed_out_plays_for_himself_and_is_asked_when_he_comes_back(ResolveDataConflictResult choice, int level)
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
    public void What_events_have_counted_since_he_has_signed_out_stays_though_he_is_not_asked()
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
    public void Two_players_at_one_computer_have_a_game_each(bool wantsNewGame, int level)
    {
        (_choice, _wantsNewGame) = (null, wantsNewGame);
        Open(new());
        Win(5);
        SignIn();
        Remember.Set("SHOWN_IN_RANKS", true);
        SignOut();
        Win(7);
        var hammers = wantsNewGame ? 3 : Wallet.GetItemCount("hammer"); // a chest may have held one more
        SignIn("owl");
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.CalculateTotal(), Wallet.GetItemCount("hammer")),
            Is.EqualTo((level, level == 0 ? 0 : 6, hammers)));
        Assert.That(Preferences.Current.HasKey("SHOWN_IN_RANKS"), Is.Not.EqualTo(wantsNewGame), "who is new may want to stay unseen");
        Win(60);

        SignOut();
        _choice = ResolveDataConflictResult.SelectServer;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(wantsNewGame ? 7 : 5), "the first one finds his own");
        SignOut();
        SignIn("owl");
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.EqualTo(60));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void What_a_player_has_won_since_he_signed_out_waits_for_him_whoever_signs_in_next(bool hasGame)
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

    [TestCase(true)]
    [TestCase(false)]
    public void Who_deletes_his_account_at_home_takes_nothing_from_who_has_played_on_where_he_signed_out(bool isPlayedOn)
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
        }, millisecondsTimeout: 10_000));
        HeliosHelper.CheckAccountDeletion();
        Assert.That((HeliosHelper.IsReady, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((isPlayedOn, isPlayedOn ? 60 : 0)));
    }

    [TestCase(false)]
    [TestCase(true, Description = "and plays on there before he remembers to sign in")]
    public void Who_deletes_his_account_leaves_the_game_that_waits_there_for_another_player(bool playsOn)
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
        PlayerInfo.Wipe();

        Open(first);
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.Zero);
        if (playsOn) Win(1);
        (_choice, _shown) = (ResolveDataConflictResult.SelectClient, "");
        SignIn();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, _shown), Is.EqualTo((7, playsOn ? "6 1 " : "6 ")));
    }

    [Test]
    public void What_he_has_done_elsewhere_since_he_signed_out_is_not_written_over()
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
        UntilSaved();
        Open(first);
        _wantsNewGame = true;
        SignIn("owl");
        Open(second);
        Assert.That(Wallet.GetItemCount("hammer"), Is.GreaterThan(100));
    }

    [Test]
    public void Nobody_begins_a_new_game_in_the_place_of_one_that_can_not_be_saved()
    {
        Open(new());
        Win(5);
        SignIn();
        SignOut();
        Win(7);
        LocalServers.Add("saves", (_, _) => LocalServers.Text(""));
        _wantsNewGame = true;
        Assert.That(SignInAs("owl"), Is.EqualTo(LoginResult.VelLoginFail), "he is told that it didn't work");
        Assert.That((HeliosHelper.IsSocialLoggedIn, PlayerInfo.HighestClearedLevelIndex), Is.EqualTo((false, 7)));
    }

    [TestCase(true, 0)]
    [TestCase(false, 5)]
    public void Who_was_cut_off_when_he_first_signed_in_gets_no_account_of_another_player(bool wantsNewGame, int level)
    {
        var computer = new Preferences();
        Open(computer);
        Win(5);
        SignIn();
        SignOut();
        Open(new());
        SignInAs("owl"); // and his game never arrives

        (_choice, _wantsNewGame) = (null, null);
        Open(computer);
        var first = HeliosHelper.UserId;
        SignInAs("owl");
        Assert.That((HeliosHelper.IsSocialLoggedIn, MirrorleafHelper.IsPutOff), Is.EqualTo((false, true)), "he has changed his mind");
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
    [TestCase("/UpdateDeviceId", true, Description = "he had been cut off at another computer, too")]
    public void Who_gets_no_answer_when_he_signs_in_has_his_account_for_himself_all_the_same(string question, bool hasAccount)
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
                return request.RequestUri!.AbsolutePath == question ? new(HttpStatusCode.BadGateway) : answer;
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
    public void Who_takes_along_the_game_of_another_player_leaves_him_his()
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
    public void What_was_not_saved_yet_when_he_signed_out_is_still_his_though_another_player_takes_the_game_along()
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
    public void What_he_has_won_without_servers_since_he_was_cut_off_is_still_his_though_another_player_takes_the_game_along()
    {
        var computer = new Preferences();
        Open(computer);
        SignOut(); // as before each sign-in
        SignInAs("fox"); // and the computer is turned off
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
    public void What_he_buys_at_another_computer_is_not_replaced_by_what_is_played_where_he_has_signed_out()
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
        UntilSaved();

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
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(7), "it has waited for him there");
    }

    [Test]
    public void A_computer_that_gets_the_sign_in_back_saves_what_was_won_there_before()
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
        UntilSaved();
    }

    [Test]
    public void Who_is_unlinked_leaves_the_account_to_whoever_shares_it()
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
    public void What_is_won_after_a_start_without_servers_is_saved_once_they_are_there()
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
    public void Who_is_unlinked_is_as_new_the_next_time()
    {
        Open(new());
        Win(5);
        SignIn();
        Assert.That((Await(HeliosHelper.DisconnectSocialLogin()), HeliosHelper.IsSocialLoggedIn), Is.EqualTo((true, false)));
        _wantsNewGame = null;
        Assert.That(SignInAs("fox"), Is.EqualTo(LoginResult.NativeLoginFail), "he has changed his mind");
        _wantsNewGame = true;
        SignIn();
        Assert.That(PlayerInfo.HighestClearedLevelIndex, Is.Zero);
    }

    [TestCase("accounts")]
    [TestCase("people")]
    [TestCase("games")]
    public void A_damaged_record_locks_nobody_out(string kind)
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
    public void An_older_game_from_a_backup_of_the_servers_wins_only_if_the_player_says_so()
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
        UntilSaved();
    }

    private void SignOut()
    {
        var end = HeliosHelper.SocialLogout();
        while (!end.IsCompleted) Loop.Step();
    }

    private void Win(int level)
    {
        LevelJournal.Current.Rate(LevelJournal.Current.Win(level), stars: 3);
        if (MirrorleafHelper.IsAllowedDataSync) UntilSaved();
    }

    private void UntilSaved() => Assert.That(SpinWait.SpinUntil(() =>
    {
        Loop.Step();
        return Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length == 0;
    }, millisecondsTimeout: 10_000));
}
