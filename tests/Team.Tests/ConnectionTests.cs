using System.Text.Json.Nodes;
using VelModule.Badge;
using VelModule.TeamRef;
using VelModule.TimeUtility;

namespace Coppermere.Team.Tests;

/// <summary>Tests that the team client recovers from a lost connection.</summary>
public sealed class ConnectionTests
{
    private Simulation _simulation;
    private TestPlayer _ada;
    private string _team;

    [SetUp]
    public void Open()
    {
        _simulation = new();
        _ada = _simulation.Add("Ada");
        _team = CreateTeam("Bakers", isClosed: true);
    }

    [TearDown]
    public void Close() => _simulation.Dispose();

    [TestCase(true, Description = "server and database can't be reached")]
    [TestCase(false, Description = "only the database can't be reached")]
    public void Team_is_loaded_as_soon_as_the_connection_is_back(bool isServerUnreachable)
    {
        _ada.Restart(() => _ada.Disconnect(isServerUnreachable));
        _simulation.Advance(40);
        Assert.That(_ada.InGame(() => TeamDBController.Instance.HasTeam()), Is.False);
        _ada.Reconnect();
        _simulation.Advance(20);
        Assert.That((_ada.InGame(() => TeamDBController.Instance.HasTeam()), _ada.Team.Name), Is.EqualTo((true, "Bakers")));
    }

    [Test]
    public void Change_fails_after_several_attempts_without_a_database()
    {
        _ada.Disconnect(alsoFromServer: false);
        var start = _simulation.Now;
        Assert.That(_ada.Run(teams => teams.ChangeName(_ada.Id, "Adelaide")).Error, Is.EqualTo(DBErrorCode.TransactionFail));
        Assert.That((_simulation.Now - start).TotalSeconds, Is.EqualTo(7.5).Within(1), "pauses of 0.5, 1, 2 and 4 seconds");
        _ada.Reconnect();
        Assert.That(_ada.Run(teams => teams.ChangeName("nobody", "Adelaide")).Error, Is.EqualTo(DBErrorCode.TransactionFail));
        Assert.That(_ada.Run(teams => teams.ChangeName(_ada.Id, "Adelaide")).Error, Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
        Assert.That((_ada.User.Name, _ada.User.NameChangeCount, _ada.Team.Members[_ada.Id].UserName), Is.EqualTo(("Adelaide", 1, "Adelaide")));
    }

    [TestCase("5", 0, true, false, "10")]
    [TestCase("5", 2, true, false, "10", Description = "the third attempt succeeds")]
    [TestCase("5", 9, false, false, "5")]
    [TestCase("0", 0, false, true, "0", Description = "the callback rejects the value")]
    [TestCase("null", 0, false, false, "null")]
    public void Transaction_returns_its_result_and_the_value(string before, int failures, bool isSuccess, bool isAborted, string after)
    {
        _simulation.Tree.RunTransaction(transaction =>
        {
            transaction.Write("apples", JsonNode.Parse(before));
            return true;
        });
        var change = _ada.Run(_ => TeamDatabase.Root.Child("apples").TryRunTransaction(value =>
            failures-- > 0 ? throw new FormatException("The callback fails.") : (int)value == 0 ? null : (int)value * 2));
        Assert.That((change.IsSuccess, change.IsAborted, change.Snapshot?.Key, change.Snapshot?.Value?.ToJsonString() ?? "null"),
            Is.EqualTo((isSuccess, isAborted, "apples", after)));
    }

    [Test]
    public void Response_event_is_raised_after_the_state_events()
    {
        var events = new List<string>();
        _ada.InGame(() => CloudFunctions.Instance).OnTeamChestStateChanged += _ => events.Add("chest");
        _ada.InGame(() => CloudFunctions.Instance).OnResponse += response => events.Add($"{response.Error}");
        _ada.Win(1);
        _ada.Run(teams => teams.KickMember(_team, _ada.Id, "nobody"));
        Assert.That(events, Is.EqualTo(new[] { "chest", "None", "chest", "NotExistMemberID" }));
    }

    [Test]
    public void Changing_the_team_replaces_all_its_data()
    {
        var ben = _simulation.Add("Ben");
        ben.Run(teams => teams.JoinTeam(_team, ben.Id, 1));
        _simulation.Advance(2);
        Assert.That(_ada.BadgesAt("team"), Is.EqualTo(1));
        _ada.Win(1);
        _ada.Run(teams => teams.LeaveTeam(_team, _ada.Id));
        _simulation.Advance(2);
        Assert.That((_ada.BadgesAt("team"), _ada.User.TeamId, ben.User.PendingTeamId), Is.EqualTo((0, "", "")));

        var other = CreateTeam("Millers", isClosed: false);
        _simulation.Advance(2);
        Assert.That((_ada.Team.UId, _ada.Team.Description, _ada.Team.IsClosed, _ada.Chats.Count), Is.EqualTo((other, "", false, 1)));
        Assert.That(_ada.InGame(() => TeamRushManager.Instance.State.IsExiled), "excluded for the rest of the season");

        _simulation.Now = _simulation.Now.AddDays(14);
        _ada.Win(2);
        _simulation.Advance(3);
        var rush = _ada.InGame(() => TeamRushManager.Instance.RushInfo);
        Assert.That((rush.TableInfo.Teams.Single().TeamId, _ada.InGame(() => TeamRushManager.Instance.GetUserStarCount(_ada.Id))),
            Is.EqualTo((other, 3)), "the new season counts for the current team");
    }

    [Test]
    public void Life_is_given_once_even_if_its_record_remains()
    {
        var ben = AddMember("Ben");
        var request = _ada.Run(teams => teams.RequestHeart(_team, "Ada", _ada.Id)).Data;
        var before = _ada.Hearts;
        Assert.That(ben.Run(teams => teams.SendHeart(_team, request.UId, ben.Id)).Error, Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(0.5f);
        _ada.Disconnect(alsoFromServer: false);
        _simulation.Advance(20);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((1, 1)), "received, but the record can't be deleted");
        _ada.Restart();
        _simulation.Advance(5);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Lives_that_arrive_while_others_are_deleted_are_not_lost()
    {
        var (ben, cem, dan) = (AddMember("Ben"), AddMember("Cem"), AddMember("Dan"));
        var request = _ada.Run(teams => teams.RequestHeart(_team, "Ada", _ada.Id)).Data;
        var before = _ada.Hearts;
        Give(ben);
        _simulation.Advance(0.5f);
        _ada.Disconnect(alsoFromServer: false);
        Give(cem);
        _simulation.Advance(1.5f);
        _ada.Reconnect();
        _simulation.Advance(0.5f);
        Give(dan);
        _simulation.Advance(20);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((3, 0)));

        void Give(TestPlayer member) => Assert.That(member.Run(teams => teams.SendHeart(_team, request.UId, member.Id)).Error, Is.EqualTo(DBErrorCode.None));
    }

    [Test]
    public void Stars_won_offline_are_counted_later()
    {
        _ada.Disconnect();
        _simulation.Advance(20);
        _ada.InGame(() => LevelJournal.Current.Win(1, stars: 2));
        _ada.Restart(() => _ada.Disconnect());
        _ada.InGame(() => LevelJournal.Current.Win(2, stars: 3));
        _ada.Reconnect();
        _simulation.Advance(30);
        Assert.That(_ada.InGame(() => TeamChestManager.Instance.CurrChestInfo.CurrStarCount), Is.EqualTo(5));
    }

    [Test]
    public void Asking_for_lives_twice_does_not_double_the_waiting_time()
    {
        for (var times = 0; times < 2; times++) Assert.That(_ada.Run(_ => TeamClient.AskForHearts()), Is.EqualTo(DBErrorCode.None));
        var end = _ada.InGame(() => TimerManager.Instance.GetEndTime(TeamDBController.Instance.DataSource.GetTeamRequestHeartCooltimeTimerType()));
        Assert.That((end - ServerTime.DeviceTime()).TotalHours, Is.EqualTo(4).Within(0.1));
    }

    [Test]
    public void Stars_are_counted_after_a_report_has_failed_with_an_exception()
    {
        var mustFail = true;
        _ada.InGame(() => CloudFunctions.Instance).OnResponse += _ =>
        {
            if (mustFail) throw new InvalidOperationException("This listener is broken.");
        };
        _ada.InGame(() => LevelJournal.Current.Win(1, stars: 2));
        _simulation.Advance(5);
        mustFail = false;
        _ada.InGame(() => LevelJournal.Current.Win(2, stars: 3));
        _simulation.Advance(5);
        Assert.That(_ada.InGame(() => TeamChestManager.Instance.CurrChestInfo.CurrStarCount), Is.EqualTo(5));
    }

    private string CreateTeam(string name, bool isClosed)
    {
        var team = _ada.Run(teams => teams.CreateTeam(name, isClosed ? "Bread for all" : "", 0, 0, isClosed, 30, _ada.Id, 1)).Data;
        _simulation.Advance(2);
        return team.UId;
    }

    /// <summary>Adds a player to Ada's closed team.</summary>
    private TestPlayer AddMember(string name)
    {
        var member = _simulation.Add(name);
        member.Run(teams => teams.JoinTeam(_team, member.Id, 1));
        _simulation.Advance(1);
        _ada.Run(teams => teams.AcceptJoinRequest(_team, _ada.Chats.Last(message => message.Type == ChatType.JoinRequest).UId));
        return member;
    }
}
