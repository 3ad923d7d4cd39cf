using System.Text.Json.Nodes;
using Coppermere.Account;
using Tarnwick;
using Tarnwick.MultiPlayer;

namespace Coppermere.SpareParts.Tests;

/// <param name="isFolder">Each player has a separate program, and the programs share a folder. Otherwise, one program runs all players.</param>
[TestFixture(true)]
[TestFixture(false)]
public sealed class DatabaseRoomTests(bool isFolder) : ServicesFixture
{
    private const float Step = 0.25f; // seconds of game time

    private readonly List<Rival> _rivals = [];
    private readonly List<FolderJournal> _programs = [];
    private DataTree _tree;
    private string _folder;
    private JsonNode? _seats;

    [SetUp]
    public void Open()
    {
        (_tree, _folder, _seats) = (new(), Directory.CreateTempSubdirectory().FullName, null);
        Await(new LocalDatabase(OpenTree()).Watch("matches", seats => _seats = seats));
    }

    [TearDown]
    public void Close()
    {
        foreach (var rival in _rivals) rival.Leave();
        RunUntil(() => _seats is null);
        foreach (var rival in Enumerable.Reverse(_rivals)) rival.Dispose();
        foreach (var program in _programs) program.Dispose();
        _rivals.Clear();
        _programs.Clear();
    }

    [Test]
    public void Messages_arrive_once_and_in_order()
    {
        var (ada, finn) = (Add(), Add());
        var games = new[] { ada.Do(Play), finn.Do(Play) };
        RunUntil(() => games.All(game => game.IsCompleted));
        Assert.That(games.Select(game => game.Result), Is.EqualTo(new[] { true, true }));

        ada.Do(match => Count(match, 20));
        ada.Leave();
        RunUntil(() => !finn.Match.IsOpen);
        var bothGames = $"{Count(10)}over! {Count(10)}over! ";
        Assert.That((ada.Log, finn.Log), Is.EqualTo(($"{bothGames}closed", $"{bothGames}{Count(20)}left")));
    }

    [Test]
    public void Players_who_arrive_together_are_paired()
    {
        var rivals = Enumerable.Range(0, 6).Select(_ => Add()).ToArray();
        var opponents = rivals.Select((rival, i) => rival.Do(match => Meet(match, i))).ToArray();
        RunUntil(() => opponents.All(opponent => opponent.IsCompleted));
        for (var i = 0; i < rivals.Length; i++)
        {
            var opponent = opponents[i].Result;
            Assert.That((opponents[opponent].Result, rivals[opponent].Match.IsMaster), Is.EqualTo((i, !rivals[i].Match.IsMaster)));
        }
    }

    [Test]
    public void Players_who_left_or_play_another_variant_are_not_paired()
    {
        var (ada, finn, ivy) = (Add(), Add(), Add());
        var canceled = ada.Do(match => match.Open(1));
        RunUntil(() => _seats?["1"] is not null);
        ada.Leave();
        RunUntil(() => _seats is null);
        Assert.That(canceled.Result, Is.False);

        var otherVariant = ada.Do(match => match.Open(2));
        RunUntil(() => _seats?["2"] is not null);
        var first = finn.Do(match => match.Open(1));
        RunUntil(() => _seats?["1"] is not null);
        var second = ivy.Do(match => match.Open(1));
        RunUntil(() => first.IsCompleted && second.IsCompleted);
        Assert.That((otherVariant.IsCompleted, finn.Match.IsMaster, ivy.Match.IsMaster), Is.EqualTo((false, true, false)));
    }

    [Test]
    public void Opponent_learns_that_a_player_was_disconnected()
    {
        var (ada, finn) = (Add(), Add());
        var open = new[] { ada.Do(match => match.Open(1)), finn.Do(match => match.Open(1)) };
        RunUntil(() => open.All(task => task.IsCompleted));
        DisconnectFirst();
        RunUntil(() => finn.Log == "left");
        Assert.That(ada.Log, Is.EqualTo(isFolder ? "" : "closed"));
    }

    [Test]
    public void Disconnected_players_are_not_paired()
    {
        Add().Do(match => match.Open(1));
        RunUntil(() => _seats is not null);
        DisconnectFirst();
        var (finn, ivy) = (Add(), Add());
        var opponents = new[] { finn.Do(match => Meet(match, 1)), ivy.Do(match => Meet(match, 0)) };
        RunUntil(() => opponents.All(opponent => opponent.IsCompleted));
        Assert.That(opponents.Select(opponent => opponent.Result), Is.EqualTo(new[] { 0, 1 }));
        Assert.That(finn.Log + ivy.Log, Is.Empty);
    }

    [TestCase("matches/1/owl", "\"hello\"")]
    [TestCase("matches/1/owl", "{\"other\":5}")]
    public void Invalid_entries_in_the_database_are_ignored(string path, string value)
    {
        var database = new LocalDatabase(OpenTree());
        Await(database.Change(path, _ => JsonNode.Parse(value)));
        var open = new[] { Add().Do(match => match.Open(1)), Add().Do(match => match.Open(1)) };
        RunUntil(() => open.All(task => task.IsCompleted));
        database.Write(path, null).Forget();
    }

    private static async Task<bool> Play(Match match)
    {
        if (!await match.Open(1)) return false;
        for (var game = 0; game < 2; game++)
        {
            await match.Ready(null, null);
            Count(match, 10);
            if (!match.IsMaster) match.Fin("over");
            await GameLoop.Current.Waits.Until(() => match.State == Match.STATE.FIN);
            if (!await match.ReMatch(true)) return false;
        }
        return true;
    }

    private static async Task<int> Meet(Match match, int name)
    {
        await match.Open(1);
        return (int)(await match.Ready(name, null))!.UserData!;
    }

    private static int Count(Match match, int end)
    {
        for (var i = 1; i <= end; i++) match.Send(i);
        return end;
    }

    private static string Count(int end) => string.Concat(Enumerable.Range(1, end).Select(i => $"{i} "));

    private Rival Add()
    {
        _rivals.Add(new(OpenTree()));
        return _rivals[^1];
    }

    /// <summary>Disconnects the first player, or ends their program if it is a separate one.</summary>
    private void DisconnectFirst()
    {
        if (!isFolder)
        {
            _rivals[0].LoseConnection();
            return;
        }
        _programs[1].Dispose(); // the program of the first player; _programs[0] belongs to the test itself
        _rivals[0].Dispose();
        _rivals.RemoveAt(0);
    }

    private DataTree OpenTree()
    {
        if (!isFolder) return _tree;
        _programs.Add(new(new(_folder, isShared: true), "database"));
        return new(_programs[^1]);
    }

    /// <summary>Runs all games until the condition is true.</summary>
    private void RunUntil(Func<bool> end) => Assert.That(SpinWait.SpinUntil(() =>
    {
        foreach (var rival in _rivals) rival.Step(Step);
        Loop.Enter();
        Loop.Step(Step);
        return end();
    }, 30_000));
}
