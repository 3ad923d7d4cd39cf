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

/// <summary>Plays random stories of players who share their computers, with everything that can go wrong while they sign in and out.</summary>
public sealed class SharedComputersTests : ServicesFixture, IDataConflictResolver, ISignInSheet
{
    private const int Stories = 300; // with more, computers sometimes overtake each other within a single call, which can't be prevented
    private const int Guest = -1; // a player who hasn't signed in, and whose progress isn't guaranteed

    private readonly Dictionary<int, Game> _games = []; // by their number of coins, which is always unique
    private readonly List<int> _actions = []; // the player behind each action
    private readonly Dictionary<string, Account> _accounts = []; // by ID
    private readonly Dictionary<string, string> _people = []; // IDs of players' accounts
    private Random _random = new();
    private Person[] _players = [];
    private Computer[] _computers = [];
    private Computer _here = new();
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
        for (var seed = 0; seed < Stories; seed++) PlayStory(seed);
        Debugger.EnableLocalLog = false;
    }

    /// <summary>While the player is choosing, somebody may play on for them elsewhere.</summary>
    public Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        var (player, here, there) = (_players[_here.Player], CheckGame().Actions, _games[server.Coins].Actions);
        if (Happens(2)) Visit(_computers[_random.Next(_computers.Length)], _here.Player);
        var choice = (ResolveDataConflictResult)_random.Next(_hasFailures ? 0 : 1, 3);
        if (choice == ResolveDataConflictResult.SelectClient) player.TakeAlong(here, insteadOf: there);
        if (choice == ResolveDataConflictResult.SelectServer) player.TakeAlong(there, insteadOf: here);
        if (choice != ResolveDataConflictResult.None) Leave(player);
        return Task.FromResult(choice);
    }

    public Task<bool?> WantsNewGame()
    {
        var isNewGame = _random.Next(2) == 0;
        if (!isNewGame) _players[_here.Player].TakeAlong(CheckGame().Actions, insteadOf: []);
        Leave(_players[_here.Player]);
        return Task.FromResult<bool?>(isNewGame);
    }

    /// <summary>When no sign-in leads to the computer's account any more, other players lose what they have played there.</summary>
    private void Leave(Person player)
    {
        if (_people.ContainsValue(HeliosHelper.UserId!)) return;
        foreach (var other in _players.Where(other => other != player)) other.GivenUp.UnionWith(CheckGame().Actions);
    }

    public Task<SocialIdentity?> Ask(LoginBridge.TYPE service) => Task.FromResult<SocialIdentity?>(new($"{_here.Player}", "", "proof"));

    private void PlayStory(int seed)
    {
        (_random, _players, _computers) = (new(seed), [new(), new()], [new(), new()]);
        _actions.Clear();
        _accounts.Clear();
        _people.Clear();
        _games.Clear();
        _games.Add(0, new("0 0", []));

        _hasFailures = true;
        for (var visits = _random.Next(2, 8); visits > 0; visits--) VisitAny();
        _hasFailures = false;
        foreach (var computer in (Computer[])[.. _computers, .. _computers])
            for (var player = 0; player < _players.Length; player++) Visit(computer, player);
        for (var player = 0; player < _players.Length; player++)
        {
            Visit(new(), player);
            var own = Enumerable.Range(0, _actions.Count).Where(action => _actions[action] == player);
            var lost = own.Except(_players[player].Found).Except(_players[player].GivenUp);
            Assert.That(lost, Is.Empty, $"lost in story {seed}");
        }
    }

    private void VisitAny() => Visit(_computers[_random.Next(_computers.Length)], _random.Next(_players.Length));

    /// <summary>A player uses a computer for a while. Another computer may stay open in the meantime.</summary>
    private void Visit(Computer computer, int player)
    {
        if (computer.IsOpen) return;
        var (before, preferences) = (_here, Preferences.Current);
        using var loop = new GameLoop();
        _here = computer;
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
            if (Happens(20)) VisitAny();
        }
        if (!_hasFailures) Assert.That((computer.IsSigningIn, HeliosHelper.IsReady), Is.EqualTo((false, true)));
        computer.IsOpen = false;
        (_here, Preferences.Current) = (before, preferences);
    }

    private void Do(int player)
    {
        if (!HeliosHelper.IsSocialLoggedIn)
        {
            if (Happens(3)) Play(Guest);
            else SignIn(player).Forget();
        }
        else if (_here.Player != player || Happens(6))
        {
            if (Preferences.Current.GetString("MIRRORLEAF_UNSENT").Length == 0) HeliosHelper.SocialLogout().Forget();
        }
        else
        {
            var found = _players[player].Found = CheckGame().Actions;
            var others = found.Where(action => _actions[action] != player && _actions[action] != Guest);
            Assert.That(others.Except(_players[player].Taken), Is.Empty, "progress of another player");
            if (Happens(2)) Play(player);
        }
    }

    /// <summary>Signs in in the same way as the game.</summary>
    private async Task SignIn(int player)
    {
        var here = _here;
        (here.Player, here.IsSigningIn) = (player, true);
        await HeliosHelper.RetryInitAsync();
        await HeliosHelper.SocialLogout();
        var login = await HeliosHelper.SocialLogin(LoginBridge.TYPE.GOOGLE);
        if (login is not (LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin)
            || await MirrorleafHelper.SyncWithLoginResult(login) != SyncResult.Success) await HeliosHelper.SocialLogout();
        here.IsSigningIn = false;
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
        var (computer, nothing) = (_here, Task.FromResult(new HttpResponseMessage(HttpStatusCode.BadGateway)));
        if (!Arrives(computer)) return nothing;
        var answer = Serve(request);
        if (!Arrives(computer)) return nothing;
        return answer is null
            ? Task.FromResult(new HttpResponseMessage(HttpStatusCode.Unauthorized) { Content = new StringContent(BackendClient.SessionExpired) })
            : LocalServers.Text(SimpleJsonConverter.Serialize(answer));
    }

    /// <summary>Whether a message arrives. Other things may happen in the meantime.</summary>
    private bool Arrives(Computer computer)
    {
        if (Happens(30)) VisitAny();
        if (Happens(60))
        {
            computer.IsDead = true;
            Preferences.Current = new(); // changes in the rest of this frame are lost
        }
        return computer.IsOnline && !computer.IsDead && !Happens(12);
    }

    /// <summary>Does the work of the servers without a disk. Null if the session has ended.</summary>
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
    /// <param name="Actions">Everything that was done to get this far.</param>
    private sealed record Game(string Stars, ImmutableHashSet<int> Actions);

    private sealed class Person
    {
        public ImmutableHashSet<int> Found { get; set; } = [];

        public HashSet<int> Taken { get; } = [];

        public HashSet<int> GivenUp { get; } = [];

        public void TakeAlong(ImmutableHashSet<int> game, ImmutableHashSet<int> insteadOf)
        {
            Taken.UnionWith(game);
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
