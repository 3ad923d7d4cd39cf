using System.Text.Json.Nodes;
using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Team.Tests;

/// <summary>Tests that the team client recovers from a lost connection.</summary>
public sealed class ConnectionTests
{
    private Village _village;
    private Member _ada;
    private string _team;

    [SetUp]
    public void Open()
    {
        _village = new();
        _ada = _village.Add("Ada");
        _team = Found("Bakers", isClosed: true);
    }

    [TearDown]
    public void Close() => _village.Dispose();

    [TestCase(true, Description = "nothing answers")]
    [TestCase(false, Description = "the server does, but not the database")]
    public void Team_is_loaded_as_soon_as_the_connection_is_back(bool isServerAway)
    {
        _ada.Restart(() => _ada.Leave(isServerAway));
        _village.Pass(40);
        Assert.That(_ada.Look(() => TeamDBController.Instance.HasTeam()), Is.False);
        _ada.Return();
        _village.Pass(20);
        Assert.That((_ada.Look(() => TeamDBController.Instance.HasTeam()), _ada.Team.Name), Is.EqualTo((true, "Bakers")));
    }

    [Test]
    public void Change_fails_after_several_attempts_without_a_database()
    {
        _ada.Leave(isServerAway: false);
        var begin = _village.Now;
        Assert.That(_ada.Do(teams => teams.ChangeName(_ada.Id, "Adelaide")).Error, Is.EqualTo(DBErrorCode.TransactionFail));
        Assert.That((_village.Now - begin).TotalSeconds, Is.EqualTo(7.5).Within(1), "half a second, one, two, and four");
        _ada.Return();
        Assert.That(_ada.Do(teams => teams.ChangeName("nobody", "Adelaide")).Error, Is.EqualTo(DBErrorCode.TransactionFail));
        Assert.That(_ada.Do(teams => teams.ChangeName(_ada.Id, "Adelaide")).Error, Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
        Assert.That((_ada.User.Name, _ada.User.NameChangeCount, _ada.Team.Members[_ada.Id].UserName), Is.EqualTo(("Adelaide", 1, "Adelaide")));
    }

    [TestCase("5", 0, true, false, "10")]
    [TestCase("5", 2, true, false, "10", Description = "the third time it goes well")]
    [TestCase("5", 9, false, false, "5")]
    [TestCase("0", 0, false, true, "0", Description = "he doesn't want it when he sees that")]
    [TestCase("null", 0, false, false, "null")]
    public void Transaction_returns_its_result_and_the_value(string before, int failures, bool isSuccess, bool isAborted, string after)
    {
        _village.Tree.RunTransaction(visit =>
        {
            visit.Write("apples", JsonNode.Parse(before));
            return true;
        });
        var change = _ada.Do(_ => TeamDatabase.Root.Child("apples").TryRunTransaction(value =>
            failures-- > 0 ? throw new FormatException("They can't be counted.") : (int)value == 0 ? null : (int)value * 2));
        Assert.That((change.IsSuccess, change.IsAborted, change.Snapshot?.Key, change.Snapshot?.Value?.ToJsonString() ?? "null"),
            Is.EqualTo((isSuccess, isAborted, "apples", after)));
    }

    [Test]
    public void Response_event_is_raised_after_the_state_events()
    {
        var heard = new List<string>();
        _ada.Look(() => CloudFunctions.Instance).OnTeamChestStateChanged += _ => heard.Add("chest");
        _ada.Look(() => CloudFunctions.Instance).OnAnswer += answer => heard.Add($"{answer.Error}");
        _ada.Win(1);
        _ada.Do(teams => teams.KickMember(_team, _ada.Id, "nobody"));
        Assert.That(heard, Is.EqualTo(new[] { "chest", "None", "chest", "NotExistMemberID" }));
    }

    [Test]
    public void Changing_the_team_replaces_all_its_data()
    {
        var ben = _village.Add("Ben");
        ben.Do(teams => teams.JoinTeam(_team, ben.Id, 1));
        _village.Pass(2);
        Assert.That(_ada.BadgesAt("team"), Is.EqualTo(1));
        _ada.Win(1);
        _ada.Do(teams => teams.LeaveTeam(_team, _ada.Id));
        _village.Pass(2);
        Assert.That((_ada.BadgesAt("team"), _ada.User.TeamId, ben.User.PendingTeamId), Is.EqualTo((0, "", "")));

        var other = Found("Millers", isClosed: false);
        _village.Pass(2);
        Assert.That((_ada.Team.UId, _ada.Team.Description, _ada.Team.IsClosed, _ada.Chats.Count), Is.EqualTo((other, "", false, 1)));
        Assert.That(_ada.Look(() => TeamRushManager.Instance.State.IsExiled), "the stars of this season stay with the Bakers");

        _village.Now = _village.Now.AddDays(14);
        _ada.Win(2);
        _village.Pass(3);
        var rush = _ada.Look(() => TeamRushManager.Instance.RushInfo);
        Assert.That((rush.TableInfo.Teams.Single().TeamId, _ada.Look(() => TeamRushManager.Instance.GetUserStarCount(_ada.Id))),
            Is.EqualTo((other, 3)), "a new season follows the team of today");
    }

    [Test]
    public void Life_is_given_once_even_if_its_record_remains()
    {
        var ben = Take("Ben");
        var request = _ada.Do(teams => teams.RequestHeart(_team, "Ada", _ada.Id)).Data;
        var before = _ada.Hearts;
        Assert.That(ben.Do(teams => teams.SendHeart(_team, request.UId, ben.Id)).Error, Is.EqualTo(DBErrorCode.None));
        _village.Pass(0.5f);
        _ada.Leave(isServerAway: false);
        _village.Pass(20);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((1, 1)), "she has it, and can't strike it off");
        _ada.Restart();
        _village.Pass(5);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Lives_that_arrive_while_others_are_deleted_are_not_lost()
    {
        var (ben, cem, dan) = (Take("Ben"), Take("Cem"), Take("Dan"));
        var request = _ada.Do(teams => teams.RequestHeart(_team, "Ada", _ada.Id)).Data;
        var before = _ada.Hearts;
        Give(ben);
        _village.Pass(0.5f);
        _ada.Leave(isServerAway: false);
        Give(cem);
        _village.Pass(1.5f);
        _ada.Return();
        _village.Pass(0.5f);
        Give(dan);
        _village.Pass(20);
        Assert.That((_ada.Hearts - before, _ada.User.Rewards.Count), Is.EqualTo((3, 0)));

        void Give(Member member) => Assert.That(member.Do(teams => teams.SendHeart(_team, request.UId, member.Id)).Error, Is.EqualTo(DBErrorCode.None));
    }

    [Test]
    public void Stars_won_offline_are_counted_later()
    {
        _ada.Leave();
        _village.Pass(20);
        _ada.Look(() => LevelJournal.Current.Win(1, stars: 2));
        _ada.Restart(() => _ada.Leave());
        _ada.Look(() => LevelJournal.Current.Win(2, stars: 3));
        _ada.Return();
        _village.Pass(30);
        Assert.That(_ada.Look(() => TeamChestManager.Instance.CurrChestInfo.CurrStarCount), Is.EqualTo(5));
    }

    private string Found(string name, bool isClosed)
    {
        var team = _ada.Do(teams => teams.CreateTeam(name, isClosed ? "Bread for all" : "", 0, 0, isClosed, 30, _ada.Id, 1)).Data;
        _village.Pass(2);
        return team.UId;
    }

    /// <summary>Adds a player to Ada's closed team.</summary>
    private Member Take(string name)
    {
        var member = _village.Add(name);
        member.Do(teams => teams.JoinTeam(_team, member.Id, 1));
        _village.Pass(1);
        _ada.Do(teams => teams.AcceptJoinRequest(_team, _ada.Chats.Last(message => message.Type == ChatType.JoinRequest).UId));
        return member;
    }
}
