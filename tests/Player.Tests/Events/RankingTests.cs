using System.Text.Json.Nodes;
using Tarnwick;

namespace Coppermere.Player.Tests;

public sealed class RankingTests : NewPlayer, IRealtimeDatabase
{
    private LocalDatabase _database;
    private bool _isOffline;
    private Task _beforeWriting = Task.CompletedTask; // delays changes of the database

    private static RankingManager Tournament => Rankings.Of(RankingEvent.StarTournament);

    [SetUp]
    public void Open()
    {
        EventDays.Open(RankingEvent.All.Select(ranking => ranking.Name));
        Now = new(2020, 6, 5, 20, 0, 0, DateTimeKind.Utc);
        Restart();
        Rankings.Database = this;
        _database = new();
    }

    [TestCase(-1, 0, false)]
    [TestCase(0, 1, true)]
    [TestCase(149, 1, true)]
    [TestCase(150, 1, false)] // players can't join in the last half hour, because they couldn't catch up
    [TestCase(419, 1, false)]
    [TestCase(420, 2, true)]
    public void Tournament_starts_every_seven_hours(int minutes, int id, bool canJoin)
    {
        Pass(minutes);
        Restart();
        Assert.That((RankingEvent.StarTournament.GetIdByNow(), Tournament.GetState() == RankingManager.State.STARTED), Is.EqualTo((id, canJoin)));
    }

    [TestCase(null, 1)]
    [TestCase(49, 1)]
    [TestCase(50, 2)]
    public async Task Players_join_a_new_group_when_the_last_one_is_full(int? members, int group)
    {
        PlayerInfo.Clear(25);
        if (members is { } count)
        {
            await _database.Write("star_tournament/1/group_2/count", 1);
            await _database.Write("star_tournament/1/group_2/1/count", count);
        }
        Assert.That(await Tournament.Join());
        var path = $"star_tournament/1/group_2/{group}";
        Assert.That((Read($"{path}/count"), Read($"{path}/{Profile.VID}/name")), Is.EqualTo(($"{(members ?? 0) % 50 + 1}", UserManager.UserName)));
        UserManager.UserName = "Fox";
        Assert.That(Read($"{path}/{Profile.VID}/name"), Is.EqualTo("Fox"), "other players see the new name at once");
    }

    [Test]
    public async Task First_three_get_a_prize_once_and_can_join_the_next_tournament()
    {
        await Tournament.Join();
        foreach (var (other, score) in new[] { ("a", 3), ("b", 8), ("c", 1) })
            await _database.Write($"star_tournament/1/group_0/1/{other}", new JsonObject { ["name"] = other, ["score"] = score });
        LevelJournal.Current.Win(1, stars: 2);
        LevelJournal.Current.Win(1, stars: 3);
        Assert.That(string.Join(" ", Tournament.Members.Select(member => member.Score)), Is.EqualTo("8 5 3 1"));
        Assert.That(Tournament.Claim(), Is.Empty, "the tournament isn't over yet");

        Pass(minutes: 10 * 24 * 60); // the player returns long after the end
        Restart();
        Rankings.Database = this;
        LevelJournal.Current.Win(1, stars: 3); // doesn't count, because the tournament has ended
        Assert.That(Tournament.Claim(), Is.Empty, "the player's place isn't known yet");
        Assert.That(await Tournament.Follow());
        Assert.That((Tournament.GetState(), Tournament.Place), Is.EqualTo((RankingManager.State.ENDED, 2)));
        Assert.That((Tournament.Claim().Count, Tournament.Claim().Count, Wallet.GetItemCount("coin")), Is.EqualTo((3, 0, 150)));

        while (Tournament.GetState() == RankingManager.State.NONE) Pass(minutes: 60);
        Assert.That(Tournament.PendingCount, Is.EqualTo(1), "an invitation");
        Tournament.SetStart(true);
        Assert.That(Tournament.PendingCount, Is.Zero, "the player has seen the invitation");
        Assert.That((await Tournament.Join(), Tournament.Score), Is.EqualTo((true, 0)));
    }

    [Test]
    public async Task Stars_count_once_if_bonus_time_adds_more()
    {
        await Tournament.Join();
        LevelJournal.Current.SetFinalScore(LevelJournal.Current.Win(1, stars: 2), stars: 3);
        Assert.That(Tournament.Score, Is.EqualTo(3));
    }

    [Test]
    public async Task Reminders_announce_the_next_tournament_and_the_end_of_a_joined_one()
    {
        var start = Now.AddMinutes(Reminders().Single());
        Assert.That((start.ToLocalTime().Hour is >= 11 and <= 18, RankingEvent.StarTournament.GetStartDate(RankingEvent.StarTournament.GetIdByNow()) < start),
            Is.EqualTo((true, true)));
        await Tournament.Join();
        Assert.That(Reminders(), Is.EqualTo(new[] { 90, 150, 180 }));
        Pass(minutes: 170);
        Assert.That(Reminders(), Is.EqualTo(new[] { 10 }));

        IEnumerable<double> Reminders() => AlarmManager.Plan(Now, daysAfterInstall: 9)
            .Where(alarm => alarm.Id.StartsWith("StarTournament", StringComparison.Ordinal)).Select(alarm => (alarm.Time - Now).TotalMinutes);
    }

    [Test]
    public async Task Tournament_continues_on_another_computer_and_is_hidden_while_switched_off()
    {
        await Tournament.Join();
        UserManager.UserName = "Fox";
        LevelJournal.Current.Win(1, stars: 2);
        var (game, me) = (new UGD(), UserManager.GetMyUserId());
        KeyedValues.SaveData(game);
        Tournament.SaveData(game);

        Preferences.Current = new();
        Restart();
        Assert.That(UserManager.GetMyUserId(), Is.Not.EqualTo(me), "the other computer has another ID until the game is loaded");
        Rankings.Database = this;
        KeyedValues.LoadData(game);
        Tournament.LoadData(game);
        Assert.That((await Tournament.Follow(), Tournament.Members.Single()), Is.EqualTo((true, new RankingInfo(me, "Fox", 2))));

        EventDays.Open(nameof(DailyQuestManager));
        Assert.That(Tournament.GetState(), Is.EqualTo(RankingManager.State.NONE));
        EventDays.Open(RankingEvent.StarTournament.Name);
        Assert.That(Tournament.GetState(), Is.EqualTo(RankingManager.State.JOINED));
    }

    [Test]
    public async Task Players_who_share_a_computer_compete_with_each_other()
    {
        var newGame = new UGD();
        KeyedValues.SaveData(newGame);
        Tournament.SaveData(newGame);
        await Tournament.Join();
        UserManager.UserName = "Fox";

        KeyedValues.LoadData(newGame);
        Tournament.LoadData(newGame);
        await Tournament.Join();
        UserManager.UserName = "Owl";
        Assert.That(Tournament.Members.Select(member => member.Name), Is.EqualTo(new[] { "Owl", "Fox" }));
    }

    [Test]
    public async Task Pending_changes_end_when_a_game_without_a_group_is_loaded()
    {
        var (game, connection) = (new UGD(), new TaskCompletionSource());
        Tournament.SaveData(game);
        await Tournament.Join();
        _beforeWriting = connection.Task;
        LevelJournal.Current.Win(1, stars: 2);
        Tournament.LoadData(game);
        connection.SetResult();
        Assert.That(Read($"/{UserManager.GetMyUserId()}"), Is.Empty, "a score outside of the competitions would never be deleted");
    }

    [Test]
    public async Task Joining_can_be_repeated_after_a_connection_failure()
    {
        _isOffline = true;
        Assert.That((await Tournament.Join(), Tournament.GetState()), Is.EqualTo((false, RankingManager.State.STARTED)));
        _isOffline = false;
        Assert.That((await Tournament.Join(), Tournament.GetState()), Is.EqualTo((true, RankingManager.State.JOINED)));
    }

    [Test]
    public async Task Players_who_leave_are_removed_from_the_group()
    {
        await Tournament.Join();
        await _database.Write("star_tournament/1/group_0/1/a/name", "Owl");
        Assert.That(Tournament.Members, Has.Count.EqualTo(2));
        await _database.Write("star_tournament/1/group_0/1/a", null);
        Assert.That(Tournament.Members, Has.Count.EqualTo(1));
    }

    [Test]
    public async Task Formatting_tags_are_removed_from_names()
    {
        await Tournament.Join();
        await _database.Write("star_tournament/1/group_0/1/forger/name", "<size=900>owl");
        Assert.That(Tournament.Members.Select(member => member.Name), Is.EqualTo(new[] { UserManager.UserName, "size900owl" }));
    }

    [Test]
    public async Task Simulated_players_fill_the_groups_and_score_until_the_end()
    {
        new RankingCrowd(_database).Play().Forget();
        await Tournament.Join();
        Assert.That((Tournament.Members.Count, Tournament.Members.Max(member => member.Score)), Is.EqualTo((50, 0)));
        for (var hour = 1; hour <= 4; hour++)
        {
            Pass(minutes: 60);
            Loop.Step(60);
            Assert.That(Tournament.Members[0].Score, Is.EqualTo(13 * Math.Min(hour, 3) + Math.Min(hour, 3) * 7 / 10));
        }
    }

    [Test]
    public async Task Simulated_players_catch_up_when_the_game_is_resumed()
    {
        new RankingCrowd(_database).Play().Forget();
        await Tournament.Join();
        Loop.App.Pause();
        Pass(minutes: 180);
        Loop.App.Resume();
        Assert.That((Tournament.GetState(), Tournament.Place), Is.EqualTo((RankingManager.State.ENDED, 49)));
    }

    [TestCase("star_tournament/first/group/1/owl/name", "\"Owl\"")]
    [TestCase("star_tournament/99999999/group/1/owl/name", "\"Owl\"")]
    [TestCase("star_tournament/1/group_0/1/crowd1", "\"Owl\"")]
    public async Task Simulated_players_join_despite_invalid_data(string path, string value)
    {
        await _database.Write(path, JsonNode.Parse(value));
        new RankingCrowd(_database).Play().Forget();
        await Tournament.Join();
        Assert.That(Tournament.Members, Has.Count.EqualTo(50));
    }

    [Test]
    public async Task Simulated_players_lose_no_points_to_a_slow_clock()
    {
        new RankingCrowd(_database).Play().Forget();
        await Tournament.Join();
        // This score comes from a computer whose clock is ahead. That computer would write the score again after each change.
        await _database.Write("star_tournament/1/group_0/1/crowd1/score", 3);
        Loop.Step(60);
        Assert.That(Read("star_tournament/1/group_0/1/crowd1/score"), Is.EqualTo("3"));
    }

    Task<JsonNode?> IRealtimeDatabase.Read(string path) => GetDatabase().Read(path);

    async Task IRealtimeDatabase.Write(string path, JsonNode? value)
    {
        await _beforeWriting;
        await GetDatabase().Write(path, value);
    }

    Task<bool> IRealtimeDatabase.Change(string path, Func<JsonNode?, JsonNode?> change) => GetDatabase().Change(path, change);

    Task IRealtimeDatabase.RemoveOnDisconnect(string path) => GetDatabase().RemoveOnDisconnect(path);

    Task<IDisposable> IRealtimeDatabase.Watch(string path, Action<JsonNode?> changed) => GetDatabase().Watch(path, changed);

    private LocalDatabase GetDatabase() => _isOffline ? throw new IOException("No network.") : _database;

    private string Read(string path) => $"{_database.Read(path).Result}";
}
