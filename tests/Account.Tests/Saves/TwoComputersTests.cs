using System.Collections.Immutable;
using System.Net;
using VovUzorudid.Diagnostics;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Account.Tests;

/// <summary>One player with two computers and a server, and all that can go wrong between them.</summary>
public sealed class TwoComputersTests : SavesFixture
{
    private const int Stories = 1000;
    private const int Levels = 60; // in two parts
    private const int Week = 7 * 24 * 60 * 60;

    private readonly Dictionary<int, Game> _games = []; // by their coins, which no two share
    private readonly HashSet<int> _givenUp = []; // deeds
    private Random _random = new();
    private Computer[] _computers = [];
    private Computer _here = new();
    private int _deeds;
    private bool _isStormy; // requests and answers get lost, and games are killed

    public override bool IsReadyToResolve => !Happens(4);

    [Test]
    public void No_star_coin_or_level_is_lost_or_doubled_unless_the_player_has_chosen_so()
    {
        Debugger.SetCurrentLogLevel(LogLevel.Assert);
        for (var seed = 0; seed < Stories; seed++) Tell(seed);
        Debugger.EnableLocalLog = false;
    }

    public override Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server)
    {
        var (here, there) = (Look().Deeds, _games[server.Coins].Deeds);
        var choice = (ResolveDataConflictResult)_random.Next(_isStormy ? 0 : 1, 3);
        if (choice == ResolveDataConflictResult.SelectClient) _givenUp.UnionWith(there.Except(here));
        if (choice == ResolveDataConflictResult.SelectServer) _givenUp.UnionWith(here.Except(there));
        return Task.FromResult(choice);
    }

    protected override Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var (computer, nothing) = (_here, Task.FromResult(new HttpResponseMessage(HttpStatusCode.BadGateway)));
        if (!GetsThrough(computer)) return nothing;
        var answer = base.Answer(request);
        if (Happens(10)) Play(); // the game goes on meanwhile
        return GetsThrough(computer) ? answer : nothing;
    }

    /// <summary>On the way much can happen.</summary>
    private bool GetsThrough(Computer computer)
    {
        if (Happens(10)) Visit(_computers[_random.Next(2)]);
        if (Happens(20)) Kill(computer);
        return computer.IsOnline && !computer.IsDead && !Happens(10);
    }

    private void Tell(int seed)
    {
        (_random, Server, _deeds, _computers) = (new(seed), new(), 0, [new(), new()]);
        _givenUp.Clear();
        _games.Clear();
        _games.Add(0, new("0:" + new string('0', Levels), []));

        _isStormy = true;
        for (var visits = _random.Next(2, 8); visits > 0; visits--) Visit(_computers[_random.Next(2)]);
        _isStormy = false;
        foreach (var computer in (Computer[])[.. _computers, .. _computers, new()]) Visit(computer);

        var last = _games[UGD.Read(Server.Parts[UGD.Kind]).nc];
        Assert.That(Enumerable.Range(1, _deeds).Except(last.Deeds).Except(_givenUp), Is.Empty, $"lost in story {seed}");
    }

    /// <summary>The player sits down at a computer, and leaves it sooner or later. Another one may stay open behind him.</summary>
    private void Visit(Computer computer)
    {
        if (computer.IsOpen) return;
        var (before, preferences) = (_here, Preferences.Current);
        using var loop = new GameLoop();
        (_here, Preferences.Current, computer.IsOpen, computer.IsDead) = (computer, computer.Preferences, true, false);
        computer.IsOnline = !Happens(3);
        loop.The<DeviceClock>().TimeDiff = _random.Next(-Week, Week);

        var sync = Open();
        for (var frame = _isStormy ? _random.Next(1, 30) : 30; frame > 0 && !computer.IsDead; frame--)
        {
            if (Happens(3)) Play();
            if (Happens(20)) computer.IsOnline ^= true;
            if (Happens(20)) Visit(_computers[_random.Next(2)]);
            if (Happens(30)) _computers[_random.Next(2)].Become(computer);
            if (Happens(10)) loop.App.Pause();
            loop.App.Resume();
            loop.Step(1);
        }
        if (!computer.IsDead) Look();
        if (!_isStormy) Assert.That(sync.IsCompleted && sync.Result == SyncResult.Success);

        computer.IsOpen = false;
        (_here, Preferences.Current) = (before, preferences);
    }

    private void Play()
    {
        var game = Look();
        var level = _random.Next(1, Math.Min(PlayerInfo.HighestClearedLevelIndex + 20, Levels));
        LevelJournal.Current.Begin(level);
        if (Happens(4))
        {
            LevelJournal.Current.Lose(level);
        }
        else
        {
            LevelJournal.Current.Rate(LevelJournal.Current.Win(level), stars: _random.Next(1, 4));
        }
        while (_games.ContainsKey(Wallet.GetItemCount("coin"))) Wallet.Gain("coin", _random.Next(1, 1_000_000), "test");
        _games.Add(Wallet.GetItemCount("coin"), new(Read(), game.Deeds.Add(++_deeds)));
    }

    /// <summary>What is here now has been played, all of it, and nothing else.</summary>
    private Game Look()
    {
        var game = _games[Wallet.GetItemCount("coin")];
        Assert.That(Read(), Is.EqualTo(game.Stars));
        return game;
    }

    private static string Read() => $"{PlayerInfo.HighestClearedLevelIndex}:{string.Concat(Enumerable.Range(1, Levels).Select(StarCount.Get))}";

    // What happens in the rest of this frame is remembered nowhere.
    private static void Kill(Computer computer)
    {
        computer.IsDead = true;
        Preferences.Current = new();
    }

    private bool Happens(int onceIn) => _isStormy && _random.Next(onceIn) == 0;

    /// <param name="Stars">And the highest level.</param>
    /// <param name="Deeds">All that was done to come there.</param>
    private sealed record Game(string Stars, ImmutableHashSet<int> Deeds);

    private sealed class Computer
    {
        public Preferences Preferences { get; } = new();
        public bool IsOpen { get; set; }
        public bool IsDead { get; set; }
        public bool IsOnline { get; set; }

        /// <summary>It is new, and gets a copy of the player's whole folder.</summary>
        public void Become(Computer other)
        {
            if (IsOpen || Preferences.Keys.Count > 0) return;
            foreach (var key in other.Preferences.Keys)
            {
                if (other.Preferences.GetString(key, null!) is { } text) Preferences.SetString(key, text);
                else if (other.Preferences.GetInt(key, int.MinValue) is > int.MinValue and var number) Preferences.SetInt(key, number);
                else Preferences.SetFloat(key, other.Preferences.GetFloat(key));
            }
        }
    }
}
