using System.Collections.Immutable;
using System.Net;
using System.Text;
using VelModule.Network;
using VelModule.SimpleJsonBase;
using VovUzorudid.Diagnostics;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;
using static Coppermere.Account.BackendClient;

namespace Coppermere.Account.Tests;

/// <summary>Plays random scenarios of players who share their computers, with everything that can go wrong while they sign in and out.</summary>
public sealed class SharedComputersTests : ServicesFixture, IDataConflictResolver, ISignInSheet
{
    private const int Scenarios = 300; // among more random scenarios, one computer could overtake another within a single call, which can't be prevented
    private const int Guest = -1; // a player who hasn't signed in, and whose progress isn't guaranteed

    private readonly Dictionary<int, Game> _games = []; // all states of the players' games, by their unique numbers of coins
    private readonly List<int> _actions = []; // for each action, the number of the player who did it
    private readonly Dictionary<string, Account> _accounts = []; // accounts on the server, by their IDs
    private readonly Dictionary<string, string> _people = []; // IDs of accounts, by the player's ID in the social service
    private Random _random = new();
    private Person[] _players = [];
    private Computer[] _computers = [];
    private Computer _current = new();
    private bool _hasFailures; // requests and responses get lost, and games are killed

    public bool IsReadyToResolve => true;

    [Test]
    public void Players_keep_their_own_progress_and_get_none_of_others()
    {
        Ship(
            ("velbs.configuration", """
                { "configs": { "staging": {
                    "helios": { "loginUrl": "https://servers.invalid", "socialUrl": "https://servers.invalid" },
                    "mirrorleaf": { "url": "https://servers.invalid" }
                } } }
                """),
            ("vovuzorudid.configuration", """{ "hosts": { "servers.invalid": "servers" } }"""),
            ("events", ""));
        LocalServers.Add("servers", (request, _) => Answer(request));
        Debugger.SetCurrentLogLevel(LogLevel.Assert);
        for (var seed = 0; seed < Scenarios; seed++) PlayScenario(seed);
        Debugger.EnableLocalLog = false;
    }

    /// <summary>Chooses a game at random. While the player is choosing, their game may continue on another computer.</summary>
    public Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        var (player, local, remote) = (_players[_current.Player], CheckGame().Actions, _games[server.Coins].Actions);
        if (Happens(2)) UseComputer(_computers[_random.Next(_computers.Length)], _current.Player);
        var choice = (ResolveDataConflictResult)_random.Next(_hasFailures ? 0 : 1, 3);
        if (choice == ResolveDataConflictResult.SelectClient) player.Choose(local, insteadOf: remote);
        if (choice == ResolveDataConflictResult.SelectServer) player.Choose(remote, insteadOf: local);
        if (choice != ResolveDataConflictResult.None) GiveUpUnreachableProgress(player);
        return Task.FromResult(choice);
    }

    public Task<bool?> WantsNewGame()
    {
        var isNewGame = _random.Next(2) == 0;
        if (!isNewGame) _players[_current.Player].Choose(CheckGame().Actions, insteadOf: []);
        GiveUpUnreachableProgress(_players[_current.Player]);
        return Task.FromResult<bool?>(isNewGame);
    }

    /// <summary>If no sign-in leads to this computer's account anymore, its progress counts as given up by all but the given player.</summary>
    private void GiveUpUnreachableProgress(Person player)
    {
        if (_people.ContainsValue(HeliosHelper.UserId!)) return;
        foreach (var other in _players.Where(other => other != player)) other.GivenUp.UnionWith(CheckGame().Actions);
    }

    public Task<SocialIdentity?> SignIn(LoginBridge.TYPE service) => Task.FromResult<SocialIdentity?>(new($"{_current.Player}", "", "proof"));

    private void PlayScenario(int seed)
    {
        (_random, _players, _computers) = (new(seed), [new(), new()], [new(), new()]);
        _actions.Clear();
        _accounts.Clear();
        _people.Clear();
        _games.Clear();
        _games.Add(0, new("0 0", []));

        _hasFailures = true;
        for (var times = _random.Next(2, 8); times > 0; times--) UseAnyComputer();
        _hasFailures = false;
        foreach (var computer in (Computer[])[.. _computers, .. _computers])
            for (var player = 0; player < _players.Length; player++) UseComputer(computer, player);
        for (var player = 0; player < _players.Length; player++)
        {
            UseComputer(new(), player);
            var own = Enumerable.Range(0, _actions.Count).Where(action => _actions[action] == player);
            var lost = own.Except(_players[player].Found).Except(_players[player].GivenUp);
            Assert.That(lost, Is.Empty, $"lost in scenario {seed}");
        }
    }

    private void UseAnyComputer() => UseComputer(_computers[_random.Next(_computers.Length)], _random.Next(_players.Length));

    /// <summary>Opens the game on a computer, lets a player sign in, play or sign out, and closes it. Other computers may be in use at the same time.</summary>
    private void UseComputer(Computer computer, int player)
    {
        if (computer.IsOpen) return;
        var (before, preferences) = (_current, Preferences.Current);
        using var loop = new GameLoop();
        _current = computer;
        Preferences.Current = computer.Preferences;
        computer.IsOpen = true;
        computer.IsDead = false;
        computer.IsOnline = !Happens(6);
        MirrorleafHelper.Init();
        MirrorleafHelper.SetDataConflictResolver(this);
        HeliosHelper.AddLoginBridge(new GoogleLoginBridge(this));
        HeliosHelper.OnCompleteInit += (login, _) => MirrorleafHelper.SyncWithLoginResult(login).Forget();
        HeliosHelper.Init();
        for (var frame = _hasFailures ? _random.Next(1, 12) : 6; frame > 0 && !computer.IsDead; frame--)
        {
            loop.Step(1);
            if (!computer.IsDead && !computer.IsSigningIn) Do(player);
            if (Happens(20)) computer.IsOnline ^= true;
            if (Happens(20)) UseAnyComputer();
        }
        if (!_hasFailures) Assert.That((computer.IsSigningIn, HeliosHelper.IsReady), Is.EqualTo((false, true)));
        computer.IsOpen = false;
        (_current, Preferences.Current) = (before, preferences);
    }

    private void Do(int player)
    {
        if (!HeliosHelper.IsSocialLoggedIn)
        {
            if (Happens(3)) Play(Guest);
            else SignIn(player).Forget();
        }
        else if (_current.Player != player || Happens(6))
        {
            if (Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length == 0) HeliosHelper.SocialLogout().Forget();
        }
        else
        {
            var found = _players[player].Found = CheckGame().Actions;
            var others = found.Where(action => _actions[action] != player && _actions[action] != Guest);
            Assert.That(others.Except(_players[player].Chosen), Is.Empty, "progress of another player");
            if (Happens(2)) Play(player);
        }
    }

    /// <summary>Signs the player in, in the same way as the game.</summary>
    private async Task SignIn(int player)
    {
        var computer = _current;
        (computer.Player, computer.IsSigningIn) = (player, true);
        await HeliosHelper.RetryInitAsync();
        await HeliosHelper.SocialLogout();
        var login = await HeliosHelper.SocialLogin(LoginBridge.TYPE.GOOGLE);
        if (login is not (LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            || await MirrorleafHelper.SyncWithLoginResult(login) != SyncResult.Success) await HeliosHelper.SocialLogout();
        computer.IsSigningIn = false;
    }

    private void Play(int player)
    {
        var game = CheckGame();
        if (player != Guest && Happens(2))
            LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(PlayerInfo.HighestClearedLevelIndex + 1), stars: _random.Next(1, 4));
        do Wallet.Gain("coin", _random.Next(1, 1_000_000), "test"); while (_games.ContainsKey(Wallet.GetItemCount("coin")));
        _games.Add(Wallet.GetItemCount("coin"), new(Read(), game.Actions.Add(_actions.Count)));
        _actions.Add(player);
    }

    /// <summary>Returns the current game, after checking that it contains exactly what was played.</summary>
    private Game CheckGame()
    {
        var game = _games[Wallet.GetItemCount("coin")];
        Assert.That(Read(), Is.EqualTo(game.Stars));
        return game;
    }

    private static string Read() => $"{PlayerInfo.HighestClearedLevelIndex} {StarCount.CalculateTotal()}";

    private bool Happens(int onceIn) => _hasFailures && _random.Next(onceIn) == 0;

    private Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var (computer, noResponse) = (_current, Task.FromResult(new HttpResponseMessage(HttpStatusCode.BadGateway)));
        if (!Arrives(computer)) return noResponse;
        var answer = Serve(request);
        if (!Arrives(computer)) return noResponse;
        return answer is null
            ? Task.FromResult(new HttpResponseMessage(HttpStatusCode.Unauthorized) { Content = new StringContent(BackendClient.SessionExpired) })
            : LocalServers.Text(SimpleJsonConverter.Serialize(answer));
    }

    /// <summary>Whether a request or response arrives. In the meantime, another computer may be used, or this one may be killed.</summary>
    private bool Arrives(Computer computer)
    {
        if (Happens(30)) UseAnyComputer();
        if (Happens(60))
        {
            computer.IsDead = true;
            Preferences.Current = new(); // as in a crash: changes in the rest of this frame are lost
        }
        return computer.IsOnline && !computer.IsDead && !Happens(12);
    }

    /// <summary>Handles a request like the real servers, but in memory. Null if the session has ended.</summary>
    private object? Serve(HttpRequestMessage request)
    {
        var bytes = request.Content!.ReadAsByteArrayAsync().Result;
        var body = request.Content.Headers.ContentEncoding.Count > 0 ? GZipCompressor.Decompress(bytes) : Encoding.UTF8.GetString(bytes);
        var name = request.RequestUri!.Segments[^1];
        if (name == "CreateId")
        {
            var id = $"{_accounts.Count}";
            _accounts.Add(id, new());
            return new CreateIdResponse(Success, null, id, "password", _accounts[id].Open(id));
        }
        if (name == "Login")
        {
            var id = Read<LoginParam>().userId;
            return new LoginResponse(Success, null, _accounts[id].Open(id));
        }

        var session = request.Headers.GetValues("apiKey").First();
        var userId = session.Split('.')[0];
        if (!_accounts[userId].Sessions.Contains(session)) return null;
        if (SaveServer.Operations.TryGetValue(name, out var operation))
            return operation(_accounts[userId].Game, new(new("", isShared: true), "", body, request));
        if (name == "GetSocialId")
        {
            return _people.TryGetValue(Read<GetSocialIdParam>().socialId, out var found)
                ? new GetSocialIdResponse(Success, null, found, "password")
                : new(NotFound, null, null, null);
        }

        var link = Read<LinkSocialIdParam>();
        if (_people.GetValueOrDefault(link.socialId, "") != link.previousId) return new LinkSocialIdResponse(Failure, null);
        if (link.previousId.Length > 0 && link.previousId != userId) _accounts[link.previousId].Sessions.Clear();
        _people[link.socialId] = userId;
        return new LinkSocialIdResponse(Success, null);

        T Read<T>() where T : class => SimpleJsonConverter.Deserialize<T>(body)!;
    }

    /// <param name="Stars">Highest level and number of stars.</param>
    /// <param name="Actions">All actions that have led to this game.</param>
    private sealed record Game(string Stars, ImmutableHashSet<int> Actions);

    private sealed class Person
    {
        /// <summary>Actions in the game that the player had when they were last signed in.</summary>
        public ImmutableHashSet<int> Found { get; set; } = [];

        /// <summary>Actions, also of others, in the games that the player has chosen.</summary>
        public HashSet<int> Chosen { get; } = [];

        /// <summary>Actions in games that the player hasn't chosen, or can no longer load.</summary>
        public HashSet<int> GivenUp { get; } = [];

        public void Choose(ImmutableHashSet<int> game, ImmutableHashSet<int> insteadOf)
        {
            Chosen.UnionWith(game);
            GivenUp.UnionWith(insteadOf.Except(game));
        }
    }

    private sealed class Account
    {
        public SavedGame Game { get; } = new();

        public HashSet<string> Sessions { get; } = [];

        public string Open(string id)
        {
            var session = $"{id}.{Guid.NewGuid():N}";
            Sessions.Add(session);
            return session;
        }
    }

    private sealed class Computer
    {
        public Preferences Preferences { get; } = new();

        /// <summary>The player who has signed in last, or is signing in now.</summary>
        public int Player { get; set; }

        public bool IsSigningIn { get; set; }

        public bool IsOpen { get; set; }

        public bool IsDead { get; set; }

        public bool IsOnline { get; set; }
    }
}
