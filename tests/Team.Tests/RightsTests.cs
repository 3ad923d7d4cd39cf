using VelModule.TeamRef;
using VelModule.TeamRef.EntryProtocol;

namespace Coppermere.Team.Tests;

/// <summary>Ada leads the Bakers and Ben is a member; the team is full. Cleo has no team, and Dora was removed from it.</summary>
public sealed class RightsTests
{
    private Simulation _simulation;
    private TestPlayer _ada;
    private TestPlayer _ben;
    private TestPlayer _cleo;
    private TestPlayer _dora;
    private string _team;

    [OneTimeSetUp]
    public void Open()
    {
        _simulation = new();
        _ada = _simulation.Add("Ada");
        _ben = _simulation.Add("Ben");
        _cleo = _simulation.Add("Cleo");
        _dora = _simulation.Add("Dora");
        _team = CreateTeam(_ada, "Bakers", size: 2);
        Assert.That(_dora.Run(teams => teams.JoinTeam(_team, _dora.Id, 10)).Error, Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
        Assert.That(_ada.Run(teams => teams.KickMember(_team, _ada.Id, _dora.Id)).Error, Is.EqualTo(DBErrorCode.None));
        Assert.That(_ben.Run(teams => teams.JoinTeam(_team, _ben.Id, 10)).Error, Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
    }

    [OneTimeTearDown]
    public void Close() => _simulation.Dispose();

    [Test]
    public void Forbidden_requests_are_refused()
    {
        var message = _ada.Run(teams => teams.SendChatMessage(_team, "Ada", _ada.Id, "hello")).Data;
        var other = CreateTeam(_simulation.Add("Emil"), "Millers", size: 5);
        var refusals = new (string Case, DBErrorCode Expected, DBErrorCode Actual)[]
        {
            ("a member kicks the leader", DBErrorCode.NoAuthority, ErrorOf(_ben, teams => teams.KickMember(_team, _ben.Id, _ada.Id))),
            ("a member acts as the leader", DBErrorCode.NoAuthority, ErrorOf(_ben, teams => teams.KickMember(_team, _ada.Id, _ada.Id))),
            ("a stranger kicks", DBErrorCode.UserNotJoinTeam, ErrorOf(_cleo, teams => teams.KickMember(_team, _cleo.Id, _ben.Id))),
            ("a member edits", DBErrorCode.NoAuthority,
                ErrorOf(_ben, teams => teams.EditTeam(_team, _ben.Id, new Dictionary<string, object> { ["closed"] = true }))),
            ("the leader edits a fixed field", DBErrorCode.InappropriateParameter,
                ErrorOf(_ada, teams => teams.EditTeam(_team, _ada.Id, new Dictionary<string, object> { ["desc"] = "x", ["max_member_count"] = 9 }))),
            ("the leader kicks the leader", DBErrorCode.InappropriateParameter, ErrorOf(_ada, teams => teams.KickMember(_team, _ada.Id, _ada.Id))),
            ("the leader kicks a player without a team", DBErrorCode.NotExistMemberID, ErrorOf(_ada, teams => teams.KickMember(_team, _ada.Id, _cleo.Id))),
            ("a member joins another team", DBErrorCode.AlreadyHasJoinedTeam, ErrorOf(_ben, teams => teams.JoinTeam(other, _ben.Id, 10))),
            ("a member creates another team", DBErrorCode.AlreadyHasJoinedTeam,
                ErrorOf(_ben, async teams => new((await teams.CreateTeam("Two", "", 0, 0, false, 9, _ben.Id, 1)).Error))),
            ("a player joins a full team", DBErrorCode.TeamIsFull, ErrorOf(_cleo, teams => teams.JoinTeam(_team, _cleo.Id, 10))),
            ("a player below the minimum level joins", DBErrorCode.LevelIsNotEnough, ErrorOf(_cleo, teams => teams.JoinTeam(_team, _cleo.Id, 9))),
            ("a player joins an unknown team", DBErrorCode.NotExistTeamID, ErrorOf(_cleo, teams => teams.JoinTeam("none", _cleo.Id, 10))),
            ("a path instead of a team id", DBErrorCode.InappropriateParameter, ErrorOf(_cleo, teams => teams.JoinTeam($"{_team}/members", _cleo.Id, 10))),
            ("a stranger sends a message", DBErrorCode.UserNotJoinTeam,
                ErrorOf(_cleo, async teams => new((await teams.SendChatMessage(_team, "Cleo", _cleo.Id, "hello")).Error))),
            ("a life for an unknown request", DBErrorCode.NotExistChatMessageID, ErrorOf(_ben, teams => teams.SendHeart(_team, "none", _ben.Id))),
            ("a life for a normal message", DBErrorCode.ChatTypeMismatch, ErrorOf(_ben, teams => teams.SendHeart(_team, message.UId, _ben.Id))),
            ("a player chooses a blank name", DBErrorCode.InappropriateParameter, ErrorOf(_cleo, teams => teams.ChangeName(_cleo.Id, " "))),
            ("a player id is created twice", DBErrorCode.AlreadyExistUID,
                ErrorOf(_ben, async teams => new((await teams.CreateDummyUser(_ada.Id, "Ada")).Error))),
        };
        Assert.Multiple(() =>
        {
            foreach (var (description, expected, actual) in refusals) Assert.That(actual, Is.EqualTo(expected), description);
        });
        Assert.That((_ada.Team.IsClosed, _ada.Team.Description, _ada.Team.Members.Count), Is.EqualTo((false, "", 2)));
    }

    [Test]
    public void Removed_member_can_join_again_after_a_day()
    {
        var flora = _simulation.Add("Flora");
        var team = CreateTeam(flora, "Painters", size: 5);
        Assert.That(ErrorOf(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
        Assert.That(ErrorOf(flora, teams => teams.KickMember(team, flora.Id, _dora.Id)), Is.EqualTo(DBErrorCode.None));
        Assert.That(ErrorOf(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.KickMemberID));
        _simulation.Now = _simulation.Now.AddDays(1);
        Assert.That(ErrorOf(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
        Assert.That(ErrorOf(flora, teams => teams.LeaveTeam(team, flora.Id)), Is.EqualTo(DBErrorCode.None));
        _simulation.Advance(2);
        Assert.That((_dora.Team.Members.Count, _dora.Team.Members[_dora.Id].IsLeader), Is.EqualTo((1, true)), "the remaining member becomes the leader");
        Assert.That(ErrorOf(_dora, teams => teams.LeaveTeam(team, _dora.Id)), Is.EqualTo(DBErrorCode.None));
        Assert.That(_dora.Run(teams => teams.SearchTeam("painters")), Is.Empty, "an empty team is deleted");
    }

    [Test]
    public void Prizes_are_refused_too_early_and_without_participation()
    {
        _ada.Win(1);
        Assert.That(Collect(_ada), Is.EqualTo((ErrorCode.EventStillRunning, ErrorCode.NotEnoughGoal, ErrorCode.EventStillRunning)));
        Assert.That(Collect(_cleo), Is.EqualTo((ErrorCode.NotParticipatedEvent, ErrorCode.NotParticipatedEvent, ErrorCode.NotParticipatedEvent)));

        static (ErrorCode StarRush, ErrorCode Chest, ErrorCode TeamRush) Collect(TestPlayer member) => (
            member.Run(_ => StarRushManager.Instance.RequestGetReward(member.Id)).Code,
            member.Run(_ => TeamChestManager.Instance.RequestGetReward(member.Id)).Code,
            member.Run(_ => TeamRushManager.Instance.RequestGetReward(member.Id)).Code);
    }

    [Test]
    public void Star_rush_shows_the_current_and_previous_rank()
    {
        var (gus, hazel) = (_simulation.Add("Gus"), _simulation.Add("Hazel"));
        gus.Win(101); // at this level, Gus joins a ranking table without the test's other players
        hazel.Win(101);
        hazel.Win(102, stars: 2);
        Assert.That(GetRanks(gus), Is.EqualTo((2, -1)), "the player's own stars haven't changed");
        gus.Win(102);
        Assert.That(gus.InGame(() => (StarRushManager.Instance.State!.CurrRanking, StarRushManager.Instance.State.PrevRanking)), Is.EqualTo((1, 2)));
        Assert.That(gus.InGame(() => StarRushManager.Instance.CurrStarRush!.Users.Count), Is.GreaterThan(1));

        static (int Now, int Before) GetRanks(TestPlayer member)
        {
            member.Run(_ => StarRushManager.Instance.RequestGetCurrentStarRush(member.Id, withUsers: true, clearRushTable: false));
            return member.InGame(() => (StarRushManager.Instance.State!.CurrRanking, StarRushManager.Instance.State.PrevRanking));
        }
    }

    [Test]
    public void Players_are_found_by_their_ids()
    {
        var users = _cleo.Run(teams => teams.GetUsers([_ada.Id, "nobody", _ben.Id]));
        Assert.That(users!.Select(user => $"{user?.Name} of {user?.TeamName}"), Is.EqualTo(new[] { "Ada of Bakers", " of ", "Ben of Bakers" }));
        Assert.That(_cleo.Run(teams => teams.GetUsers([_ada.Id, ""])), Is.Null);
        var joinableTeams = _cleo.Run(teams => teams.GetTeamList(0, 9)).Select(team => team.Name);
        Assert.That(joinableTeams, Has.None.EqualTo("Bakers"), "the player can't join this team");
    }

    [Test]
    public void Unknown_functions_and_damaged_requests_are_refused()
    {
        Assert.That(_ada.Run(_ => CloudFunctions.Instance.Send("Team/bake", [])).Code, Is.EqualTo(ErrorCode.NotExistFunction));
        Assert.That(_ada.Run(_ => CloudFunctions.Instance.Send("Team/joinTeam", [1, 2, 3])).Code, Is.EqualTo(ErrorCode.InappropriateParameter));
        _ada.Disconnect();
        var (error, code, _) = _ada.Run(_ => CloudFunctions.Instance.Send("Team/joinTeam", []));
        _ada.Reconnect();
        Assert.That((error.Text, code), Is.EqualTo(("The server can't be reached.", ErrorCode.NetworkError)));
    }

    private static DBErrorCode ErrorOf(TestPlayer member, Func<TeamDBController, Task<DBResult>> request) => member.Run(request).Error;

    private string CreateTeam(TestPlayer leader, string name, int size)
    {
        var team = leader.Run(teams => teams.CreateTeam(name, "", 0, 10, false, size, leader.Id, 10));
        _simulation.Advance(2);
        return team.Data.UId;
    }
}
