using System.Collections.Immutable;
using System.Net;
using VovUzorudid.Diagnostics;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Account.Tests;

/// <summary>Plays random scenarios of one player with two computers and a server, with everything that can go wrong between them.</summary>
public sealed class TwoComputersTests : SavesFixture
{
    private const int Scenarios = 1000;
    private const int Levels = 60; // enough levels for two parts of the saved game
    private const int Week = 7 * 24 * 60 * 60;

    private readonly Dictionary<int, Game> _games = []; // all states of the game, by their unique numbers of coins
    private readonly HashSet<int> _givenUp = []; // actions in games that the player hasn't chosen
    private Random _random = new();
    private Computer[] _computers = [];
    private Computer _current = new();
    private int _actions;
    private bool _hasFailures; // requests and responses get lost, and games are killed

    public override bool IsReadyToResolve => !Happens(4);

    [Test]
    public void Progress_is_neither_lost_nor_doubled_unless_the_player_gives_it_up()
    {
        Debugger.SetCurrentLogLevel(LogLevel.Assert);
        for (var seed = 0; seed < Scenarios; seed++) PlayScenario(seed);
        Debugger.EnableLocalLog = false;
    }

    public override Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server)
    {
        var (local, remote) = (CheckGame().Actions, _games[server.Coins].Actions);
        var choice = (ResolveDataConflictResult)_random.Next(_hasFailures ? 0 : 1, 3);
        if (choice == ResolveDataConflictResult.SelectClient) _givenUp.UnionWith(remote.Except(local));
        if (choice == ResolveDataConflictResult.SelectServer) _givenUp.UnionWith(local.Except(remote));
        return Task.FromResult(choice);
    }

    protected override Task<HttpResponseMessage> Answer(HttpRequestMessage request)
    {
        var (computer, noResponse) = (_current, Task.FromResult(new HttpResponseMessage(HttpStatusCode.BadGateway)));
        if (!Arrives(computer)) return noResponse;
        var answer = base.Answer(request);
        if (Happens(10)) Play(); // sometimes the player plays on before the server's response arrives
        return Arrives(computer) ? answer : noResponse;
    }

    /// <summary>Whether a request or response arrives. In the meantime, another computer may be used, or this one may be killed.</summary>
    private bool Arrives(Computer computer)
    {
        if (Happens(10)) UseComputer(_computers[_random.Next(2)]);
        if (Happens(20)) Kill(computer);
        return computer.IsOnline && !computer.IsDead && !Happens(10);
    }

    private void PlayScenario(int seed)
    {
        _random = new(seed);
        Server = new();
        _actions = 0;
        _computers = [new(), new()];
        _givenUp.Clear();
        _games.Clear();
        _games.Add(0, new("0:" + new string('0', Levels), []));

        _hasFailures = true;
        for (var times = _random.Next(2, 8); times > 0; times--) UseComputer(_computers[_random.Next(2)]);
        _hasFailures = false;
        foreach (var computer in (Computer[])[.. _computers, .. _computers, new()]) UseComputer(computer);

        var last = _games[UGD.Read(Server.Parts[UGD.Kind]).nc];
        Assert.That(Enumerable.Range(1, _actions).Except(last.Actions).Except(_givenUp), Is.Empty, $"lost in scenario {seed}");
    }

    /// <summary>The player uses a computer for a while. The game may still be open on the other computer.</summary>
    private void UseComputer(Computer computer)
    {
        if (computer.IsOpen) return;
        var (before, preferences) = (_current, Preferences.Current);
        using var loop = new GameLoop();
        _current = computer;
        Preferences.Current = computer.Preferences;
        computer.IsOpen = true;
        computer.IsDead = false;
        computer.IsOnline = !Happens(3);
        loop.GetSingleton<DeviceClock>().TimeDiff = _random.Next(-Week, Week);

        var sync = Open();
        for (var frame = _hasFailures ? _random.Next(1, 30) : 30; frame > 0 && !computer.IsDead; frame--)
        {
            if (Happens(3)) Play();
            if (Happens(20)) computer.IsOnline ^= true;
            if (Happens(20)) UseComputer(_computers[_random.Next(2)]);
            if (Happens(30)) _computers[_random.Next(2)].BecomeCopyOf(computer);
            if (Happens(10)) loop.App.Pause();
            loop.App.Resume();
            loop.Step(1);
        }
        if (!computer.IsDead) CheckGame();
        if (!_hasFailures) Assert.That(sync.IsCompleted && sync.Result == SyncResult.Success);

        computer.IsOpen = false;
        (_current, Preferences.Current) = (before, preferences);
    }

    private void Play()
    {
        var game = CheckGame();
        var level = _random.Next(1, Math.Min(PlayerInfo.HighestClearedLevelIndex + 20, Levels));
        LevelJournal.Current.Begin(level);
        if (Happens(4))
        {
            LevelJournal.Current.Lose(level);
        }
        else
        {
            LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(level), stars: _random.Next(1, 4));
        }
        while (_games.ContainsKey(Wallet.GetItemCount("coin"))) Wallet.Gain("coin", _random.Next(1, 1_000_000), "test");
        _games.Add(Wallet.GetItemCount("coin"), new(Read(), game.Actions.Add(++_actions)));
    }

    /// <summary>Returns the current game, after checking that it contains exactly what was played.</summary>
    private Game CheckGame()
    {
        var game = _games[Wallet.GetItemCount("coin")];
        Assert.That(Read(), Is.EqualTo(game.Stars));
        return game;
    }

    private static string Read() => $"{PlayerInfo.HighestClearedLevelIndex}:{string.Concat(Enumerable.Range(1, Levels).Select(StarCount.Get))}";

    /// <summary>Ends the game like a power cut. Changes in the rest of this frame are lost.</summary>
    private static void Kill(Computer computer)
    {
        computer.IsDead = true;
        Preferences.Current = new();
    }

    private bool Happens(int onceIn) => _hasFailures && _random.Next(onceIn) == 0;

    /// <param name="Stars">Highest level and stars of all levels.</param>
    /// <param name="Actions">All actions that have led to this game.</param>
    private sealed record Game(string Stars, ImmutableHashSet<int> Actions);

    private sealed class Computer
    {
        public Preferences Preferences { get; } = new();
        public bool IsOpen { get; set; }
        public bool IsDead { get; set; }
        public bool IsOnline { get; set; }

        /// <summary>Turns a new computer into a copy of another one, as when a player copies the data folder.</summary>
        public void BecomeCopyOf(Computer other)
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
