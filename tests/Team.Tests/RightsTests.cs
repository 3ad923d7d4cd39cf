using VelModule.TeamRef;
using VelModule.TeamRef.EntryProtocol;

namespace Coppermere.Team.Tests;

/// <summary>Ada leads the Bakers and Ben is a member; the team is full. Cleo has no team, and Dora was removed from it.</summary>
public sealed class RightsTests
{
    private Village _village;
    private Member _ada;
    private Member _ben;
    private Member _cleo;
    private Member _dora;
    private string _team;

    [OneTimeSetUp]
    public void Open()
    {
        _village = new();
        (_ada, _ben, _cleo, _dora) = (_village.Add("Ada"), _village.Add("Ben"), _village.Add("Cleo"), _village.Add("Dora"));
        _team = Found(_ada, "Bakers", size: 2);
        Assert.That(_dora.Do(teams => teams.JoinTeam(_team, _dora.Id, 10)).Error, Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
        Assert.That(_ada.Do(teams => teams.KickMember(_team, _ada.Id, _dora.Id)).Error, Is.EqualTo(DBErrorCode.None));
        Assert.That(_ben.Do(teams => teams.JoinTeam(_team, _ben.Id, 10)).Error, Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
    }

    [OneTimeTearDown]
    public void Close() => _village.Dispose();

    [Test]
    public void Forbidden_requests_are_refused()
    {
        var said = _ada.Do(teams => teams.SendChatMessage(_team, "Ada", _ada.Id, "hello")).Data;
        var other = Found(_village.Add("Emil"), "Millers", size: 5);
        var refusals = new (string What, DBErrorCode Expected, DBErrorCode Got)[]
        {
            ("a member kicks the leader", DBErrorCode.NoAuthority, Ask(_ben, teams => teams.KickMember(_team, _ben.Id, _ada.Id))),
            ("a member acts as the leader", DBErrorCode.NoAuthority, Ask(_ben, teams => teams.KickMember(_team, _ada.Id, _ada.Id))),
            ("a stranger kicks", DBErrorCode.UserNotJoinTeam, Ask(_cleo, teams => teams.KickMember(_team, _cleo.Id, _ben.Id))),
            ("a member edits", DBErrorCode.NoAuthority,
                Ask(_ben, teams => teams.EditTeam(_team, _ben.Id, new Dictionary<string, object> { ["closed"] = true }))),
            ("the leader edits what isn't his", DBErrorCode.InappropriateParameter,
                Ask(_ada, teams => teams.EditTeam(_team, _ada.Id, new Dictionary<string, object> { ["desc"] = "x", ["max_member_count"] = 9 }))),
            ("the leader kicks himself", DBErrorCode.InappropriateParameter, Ask(_ada, teams => teams.KickMember(_team, _ada.Id, _ada.Id))),
            ("the leader kicks somebody from nowhere", DBErrorCode.NotExistMemberID, Ask(_ada, teams => teams.KickMember(_team, _ada.Id, _cleo.Id))),
            ("who has a team joins another", DBErrorCode.AlreadyHasJoinedTeam, Ask(_ben, teams => teams.JoinTeam(other, _ben.Id, 10))),
            ("who has a team founds one", DBErrorCode.AlreadyHasJoinedTeam,
                Ask(_ben, async teams => new((await teams.CreateTeam("Two", "", 0, 0, false, 9, _ben.Id, 1)).Error))),
            ("a third joins", DBErrorCode.TeamIsFull, Ask(_cleo, teams => teams.JoinTeam(_team, _cleo.Id, 10))),
            ("a beginner joins", DBErrorCode.LevelIsNotEnough, Ask(_cleo, teams => teams.JoinTeam(_team, _cleo.Id, 9))),
            ("somebody joins no team", DBErrorCode.NotExistTeamID, Ask(_cleo, teams => teams.JoinTeam("none", _cleo.Id, 10))),
            ("a path in place of a name", DBErrorCode.InappropriateParameter, Ask(_cleo, teams => teams.JoinTeam($"{_team}/members", _cleo.Id, 10))),
            ("a stranger talks", DBErrorCode.UserNotJoinTeam,
                Ask(_cleo, async teams => new((await teams.SendChatMessage(_team, "Cleo", _cleo.Id, "hello")).Error))),
            ("a life for nobody", DBErrorCode.NotExistChatMessageID, Ask(_ben, teams => teams.SendHeart(_team, "none", _ben.Id))),
            ("a life for a greeting", DBErrorCode.ChatTypeMismatch, Ask(_ben, teams => teams.SendHeart(_team, said.UId, _ben.Id))),
            ("a player has no name any more", DBErrorCode.InappropriateParameter, Ask(_cleo, teams => teams.ChangeName(_cleo.Id, " "))),
            ("a player comes twice", DBErrorCode.AlreadyExistUID, Ask(_ben, async teams => new((await teams.CreateDummyUser(_ada.Id, "Ada")).Error))),
        };
        Assert.Multiple(() =>
        {
            foreach (var (what, expected, got) in refusals) Assert.That(got, Is.EqualTo(expected), what);
        });
        Assert.That((_ada.Team.IsClosed, _ada.Team.Description, _ada.Team.Members.Count), Is.EqualTo((false, "", 2)));
    }

    [Test]
    public void Removed_member_can_join_again_after_a_day()
    {
        var flora = _village.Add("Flora");
        var team = Found(flora, "Painters", size: 5);
        Assert.That(Ask(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
        Assert.That(Ask(flora, teams => teams.KickMember(team, flora.Id, _dora.Id)), Is.EqualTo(DBErrorCode.None));
        Assert.That(Ask(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.KickMemberID));
        _village.Now = _village.Now.AddDays(1);
        Assert.That(Ask(_dora, teams => teams.JoinTeam(team, _dora.Id, 10)), Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
        Assert.That(Ask(flora, teams => teams.LeaveTeam(team, flora.Id)), Is.EqualTo(DBErrorCode.None));
        _village.Pass(2);
        Assert.That((_dora.Team.Members.Count, _dora.Team.Members[_dora.Id].IsLeader), Is.EqualTo((1, true)), "no team is without a leader");
        Assert.That(Ask(_dora, teams => teams.LeaveTeam(team, _dora.Id)), Is.EqualTo(DBErrorCode.None));
        Assert.That(_dora.Do(teams => teams.SearchTeam("painters")), Is.Empty, "nor without a member");
    }

    [Test]
    public void Prizes_are_refused_too_early_and_without_participation()
    {
        _ada.Win(1);
        Assert.That(Collect(_ada), Is.EqualTo((ErrorCode.EventStillRunning, ErrorCode.NotEnoughGoal, ErrorCode.EventStillRunning)));
        Assert.That(Collect(_cleo), Is.EqualTo((ErrorCode.NotParticipatedEvent, ErrorCode.NotParticipatedEvent, ErrorCode.NotParticipatedEvent)));

        static (ErrorCode StarRush, ErrorCode Chest, ErrorCode TeamRush) Collect(Member member) => (
            member.Do(_ => StarRushManager.Instance.RequestGetReward(member.Id)).Code,
            member.Do(_ => TeamChestManager.Instance.RequestGetReward(member.Id)).Code,
            member.Do(_ => TeamRushManager.Instance.RequestGetReward(member.Id)).Code);
    }

    [Test]
    public void Star_rush_shows_the_current_and_previous_rank()
    {
        var (gus, hazel) = (_village.Add("Gus"), _village.Add("Hazel"));
        gus.Win(101); // in a table without the other players
        hazel.Win(101);
        hazel.Win(102, stars: 2);
        Assert.That(Places(gus), Is.EqualTo((2, -1)), "his own stars haven't changed");
        gus.Win(102);
        Assert.That(gus.Look(() => (StarRushManager.Instance.State!.CurrRanking, StarRushManager.Instance.State.PrevRanking)), Is.EqualTo((1, 2)));
        Assert.That(gus.Look(() => StarRushManager.Instance.CurrStarRush!.Users.Count), Is.GreaterThan(1));

        static (int Now, int Before) Places(Member member)
        {
            member.Do(_ => StarRushManager.Instance.RequestGetCurrentStarRush(member.Id, withUsers: true, clearRushTable: false));
            return member.Look(() => (StarRushManager.Instance.State!.CurrRanking, StarRushManager.Instance.State.PrevRanking));
        }
    }

    [Test]
    public void Players_are_found_by_their_ids()
    {
        var users = _cleo.Do(teams => teams.GetUsers([_ada.Id, "nobody", _ben.Id]));
        Assert.That(users!.Select(user => $"{user?.Name} of {user?.TeamName}"), Is.EqualTo(new[] { "Ada of Bakers", " of ", "Ben of Bakers" }));
        Assert.That(_cleo.Do(teams => teams.GetUsers([_ada.Id, ""])), Is.Null);
        Assert.That(_cleo.Do(teams => teams.GetTeamList(0, 9)).Select(team => team.Name), Has.None.EqualTo("Bakers"), "she can't join them");
    }

    [Test]
    public void Unknown_functions_and_damaged_requests_are_refused()
    {
        Assert.That(_ada.Do(_ => CloudFunctions.Instance.Send("Team/bake", [])).Code, Is.EqualTo(ErrorCode.NotExistFunction));
        Assert.That(_ada.Do(_ => CloudFunctions.Instance.Send("Team/joinTeam", [1, 2, 3])).Code, Is.EqualTo(ErrorCode.InappropriateParameter));
        _ada.Leave();
        var (error, code, _) = _ada.Do(_ => CloudFunctions.Instance.Send("Team/joinTeam", []));
        _ada.Return();
        Assert.That((error.Text, code), Is.EqualTo(("He is away.", ErrorCode.NetworkError)));
    }

    private static DBErrorCode Ask(Member member, Func<TeamDBController, Task<DBResult>> work) => member.Do(work).Error;

    private string Found(Member leader, string name, int size)
    {
        var team = leader.Do(teams => teams.CreateTeam(name, "", 0, 10, false, size, leader.Id, 10));
        _village.Pass(2);
        return team.Data.UId;
    }
}
