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

/// <summary>Players who take turns at their computers, and all that can go wrong while they sign in and out.</summary>
public sealed class SharedComputersTests : ServicesFixture, IDataConflictResolver, ISignInSheet
{
    private const int Stories = 300; // among more, some meet what nobody can help: computers that overtake each other within one call
    private const int Guest = -1; // who hasn't signed in. Nobody has promised him anything

    private readonly Dictionary<int, Game> _games = []; // by their coins, which no two share
    private readonly List<int> _deeds = []; // who did them
    private readonly Dictionary<string, Account> _accounts = []; // by their ids
    private readonly Dictionary<string, string> _people = []; // to their accounts
    private Random _random = new();
    private Person[] _players = [];
    private Computer[] _computers = [];
    private Computer _here = new();
    private bool _isStormy; // requests and answers get lost, and games are killed

    public bool IsReadyToResolve => true;

    [Test]
    public void Each_player_finds_all_that_is_his_and_nothing_else()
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
        for (var seed = 0; seed < Stories; seed++) Tell(seed);
        Debugger.EnableLocalLog = false;
    }

    /// <summary>While he chooses, somebody plays on for him elsewhere.</summary>
    public Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server)
    {
        var (player, here, there) = (_players[_here.Player], Look().Deeds, _games[server.Coins].Deeds);
        if (Happens(2)) Visit(_computers[_random.Next(_computers.Length)], _here.Player);
        var choice = (ResolveDataConflictResult)_random.Next(_isStormy ? 0 : 1, 3);
        if (choice == ResolveDataConflictResult.SelectClient) player.TakeAlong(here, insteadOf: there);
        if (choice == ResolveDataConflictResult.SelectServer) player.TakeAlong(there, insteadOf: here);
        if (choice != ResolveDataConflictResult.None) Leave(player);
        return Task.FromResult(choice);
    }

    public Task<bool?> WantsNewGame()
    {
        var isNewGame = _random.Next(2) == 0;
        if (!isNewGame) _players[_here.Player].TakeAlong(Look().Deeds, insteadOf: []);
        Leave(_players[_here.Player]);
        return Task.FromResult<bool?>(isNewGame);
    }

    /// <summary>Where no sign-in leads to the computer's account any more, what is there waits for nobody else.</summary>
    private void Leave(Person player)
    {
        if (_people.ContainsValue(HeliosHelper.UserId!)) return;
        foreach (var other in _players.Where(other => other != player)) other.GivenUp.UnionWith(Look().Deeds);
    }

    public Task<SocialIdentity?> Ask(LoginBridge.TYPE service) => Task.FromResult<SocialIdentity?>(new($"{_here.Player}", "", "proof"));

    private void Tell(int seed)
    {
        (_random, _players, _computers) = (new(seed), [new(), new()], [new(), new()]);
        _deeds.Clear();
        _accounts.Clear();
        _people.Clear();
        _games.Clear();
        _games.Add(0, new("0 0", []));

        _isStormy = true;
        for (var visits = _random.Next(2, 8); visits > 0; visits--) VisitAny();
        _isStormy = false;
        foreach (var computer in (Computer[])[.. _computers, .. _computers])
            for (var player = 0; player < _players.Length; player++) Visit(computer, player);
        for (var player = 0; player < _players.Length; player++)
        {
            Visit(new(), player);
            var lost = Enumerable.Range(0, _deeds.Count).Where(deed => _deeds[deed] == player).Except(_players[player].Found).Except(_players[player].GivenUp);
            Assert.That(lost, Is.Empty, $"lost in story {seed}");
        }
    }

    private void VisitAny() => Visit(_computers[_random.Next(_computers.Length)], _random.Next(_players.Length));

    /// <summary>Somebody sits down at a computer, and leaves it sooner or later. Another one may stay open meanwhile.</summary>
    private void Visit(Computer computer, int player)
    {
        if (computer.IsOpen) return;
        var (before, preferences) = (_here, Preferences.Current);
        using var loop = new GameLoop();
        (_here, Preferences.Current, computer.IsOpen, computer.IsDead, computer.IsOnline) = (computer, computer.Preferences, true, false, !Happens(6));
        MirrorleafHelper.Init();
        MirrorleafHelper.SetDataConflictResolver(this);
        HeliosHelper.AddLoginBridge(new GoogleLoginBridge(this));
        HeliosHelper.OnCompleteInit += (login, _) => MirrorleafHelper.SyncWithLoginResult(login).Forget();
        HeliosHelper.Init();
        for (var frame = _isStormy ? _random.Next(1, 12) : 6; frame > 0 && !computer.IsDead; frame--)
        {
            loop.Step(1);
            if (!computer.IsDead && !computer.IsSigningIn) Do(player);
            if (Happens(20)) computer.IsOnline ^= true;
            if (Happens(20)) VisitAny();
        }
        if (!_isStormy) Assert.That((computer.IsSigningIn, HeliosHelper.IsReady), Is.EqualTo((false, true)));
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
            var found = _players[player].Found = Look().Deeds;
            Assert.That(found.Where(deed => _deeds[deed] != player && _deeds[deed] != Guest).Except(_players[player].Taken), Is.Empty, "another one's");
            if (Happens(2)) Play(player);
        }
    }

    /// <summary>As the game does it.</summary>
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
        var game = Look();
        if (player != Guest && Happens(2))
            LevelJournal.Current.Rate(LevelJournal.Current.Win(PlayerInfo.HighestClearedLevelIndex + 1), stars: _random.Next(1, 4));
        do Wallet.Gain("coin", _random.Next(1, 1_000_000), "test"); while (_games.ContainsKey(Wallet.GetItemCount("coin")));
        _games.Add(Wallet.GetItemCount("coin"), new(Read(), game.Deeds.Add(_deeds.Count)));
        _deeds.Add(player);
    }

    /// <summary>What is here now has been played, all of it, and nothing else.</summary>
    private Game Look()
    {
        var game = _games[Wallet.GetItemCount("coin")];
        Assert.That(Read(), Is.EqualTo(game.Stars));
        return game;
    }

    private static string Read() => $"{PlayerInfo.HighestClearedLevelIndex} {StarCount.CalculateTotal()}";

    private bool Happens(int onceIn) => _isStormy && _random.Next(onceIn) == 0;

    private Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var (computer, nothing) = (_here, Task.FromResult(new HttpResponseMessage(HttpStatusCode.BadGateway)));
        if (!GetsThrough(computer)) return nothing;
        var answer = Serve(request);
        if (!GetsThrough(computer)) return nothing;
        return answer is null
            ? Task.FromResult(new HttpResponseMessage(HttpStatusCode.Unauthorized) { Content = new StringContent(BackendClient.SessionExpired) })
            : LocalServers.Text(SimpleJsonConverter.Serialize(answer));
    }

    /// <summary>On the way much can happen.</summary>
    private bool GetsThrough(Computer computer)
    {
        if (Happens(30)) VisitAny();
        if (Happens(60))
        {
            computer.IsDead = true;
            Preferences.Current = new(); // what happens in the rest of this frame is remembered nowhere
        }
        return computer.IsOnline && !computer.IsDead && !Happens(12);
    }

    /// <summary>What the servers do, without a disk. Null for a session that has ended.</summary>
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

    /// <param name="Stars">And the highest level.</param>
    /// <param name="Deeds">All that was done to come there.</param>
    private sealed record Game(string Stars, ImmutableHashSet<int> Deeds);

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

        /// <summary>Who has signed in last, or is about to.</summary>
        public int Player { get; set; }

        public bool IsSigningIn { get; set; }

        public bool IsOpen { get; set; }

        public bool IsDead { get; set; }

        public bool IsOnline { get; set; }
    }
}
