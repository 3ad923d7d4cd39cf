using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Team.Tests;

public sealed class StoryTests
{
    private Simulation _simulation;

    [SetUp]
    public void Open() => _simulation = new();

    [TearDown]
    public void Close() => _simulation.Dispose();

    [Test]
    public void Two_players_use_all_functions_of_a_team([Values] Fault fault)
    {
        var (ada, ben) = (_simulation.Add("Ada", fault), _simulation.Add("Ben", fault));
        var (before, heartsBefore) = ((Ada: ada.Coins, Ben: ben.Coins), ada.Hearts);

        ada.RunUntilAnswered(async teams => new((await teams.CreateTeam("Bakers", "", 1, 0, true, 10, ada.Id, 25)).Error));
        _simulation.Advance(2);
        Assert.That((ada.Team.Name, ada.Team.Members.Count), Is.EqualTo(("Bakers", 1)));

        IReadOnlyList<VelModule.TeamRef.Team> foundTeams = [];
        while (foundTeams.Count == 0) foundTeams = ben.Run(teams => teams.SearchTeam("bake"));
        var id = foundTeams.Single().UId;
        foreach (var isAccepted in new[] { false, true })
        {
            Assert.That(ben.RunUntilAnswered(teams => teams.JoinTeam(id, ben.Id, 30)), Is.EqualTo(DBErrorCode.None).Or.EqualTo(DBErrorCode.PendingJoinRequest));
            _simulation.Advance(2);
            Assert.That((ada.BadgesAt("team/join_req"), ben.User.PendingTeamId), Is.EqualTo((1, id)));
            var request = ada.Chats.Single(message => message.Type == ChatType.JoinRequest);
            ada.RunUntilAnswered(teams => isAccepted ? teams.AcceptJoinRequest(id, request.UId) : teams.DeclineJoinRequest(id, request.UId));
            _simulation.Advance(2);
            Assert.That((ada.BadgesAt("team/join_req"), ben.User.PendingTeamId, ben.User.TeamId), Is.EqualTo((0, "", isAccepted ? id : "")));
        }

        ada.RunUntilAnswered(async teams => new((await teams.SendChatMessage(id, "Ada", ada.Id, "the oven is warm")).Error));
        ben.RunUntilAnswered(async teams => new((await teams.RequestHeart(id, "Ben", ben.Id)).Error));
        ada.RunUntilAnswered(async teams => new((await teams.RequestHeart(id, "Ada", ada.Id)).Error));
        _simulation.Advance(2);
        Assert.That(ben.Chats.Count(message => message.Message == "the oven is warm"), Is.EqualTo(1));
        Assert.That(ben.BadgesAt("team/send_heart"), Is.EqualTo(1));
        var heartRequest = ben.Chats.Single(message => message.Type == ChatType.HeartRequest && message.SenderId == ada.Id);
        ben.RunUntilAnswered(teams => teams.SendHeart(id, heartRequest.UId, ben.Id));
        Assert.That(ben.RunUntilAnswered(teams => teams.SendHeart(id, heartRequest.UId, ben.Id)), Is.EqualTo(DBErrorCode.AlreadySendHeart));
        _simulation.Advance(4);
        Assert.That((ada.Hearts - heartsBefore, ada.User.Rewards.Count, ben.BadgesAt("team/send_heart")), Is.EqualTo((1, 0, 0)));

        for (var level = 1; level <= 6; level++) ada.Win(level);
        for (var level = 1; level <= 4; level++) ben.Win(level);
        _simulation.Advance(3);
        var chest = ada.InGame(() => TeamChestManager.Instance.CurrChestInfo);
        Assert.That((chest.CurrStarCount, chest.Users[ada.Id], chest.IsOpenableChest), Is.EqualTo((30, 18, true)));
        Collect(TeamGifts.CollectTeamChest);
        _simulation.Now = _simulation.Now.Date.AddHours(23);
        Collect(TeamGifts.CollectStarRush);
        _simulation.Now = _simulation.Now.Date.AddDays(13).AddHours(9);
        Collect(TeamGifts.CollectTeamRush);
        Assert.That((ada.Coins - before.Ada, ben.Coins - before.Ben), Is.EqualTo((100 + 300 + 500, 100 + 200 + 500)));

        ben.RunUntilAnswered(teams => teams.Report(ben.Id, id, ben.Chats.First(message => message.Type == ChatType.Normal).UId));
        ada.RunUntilAnswered(teams => teams.PromoteMember(id, ada.Id, ben.Id));
        _simulation.Advance(2);
        Assert.That((ada.Team.Members[ada.Id].IsLeader, ada.Team.Members[ben.Id].IsLeader), Is.EqualTo((false, true)));
        ben.RunUntilAnswered(teams => teams.KickMember(id, ben.Id, ada.Id));
        _simulation.Advance(2);
        Assert.That((ada.User.TeamId, ben.Team.Members.Count), Is.EqualTo(("", 1)));
        ben.RunUntilAnswered(teams => teams.LeaveTeam(id, ben.Id));
        _simulation.Advance(2);
        Assert.That((ben.User.TeamId, ada.Run(teams => teams.GetTeam(id)).Error), Is.EqualTo(("", DBErrorCode.NotExistTeamID)));

        void Collect(Func<string, Task<int>> collect)
        {
            for (var times = 0; times < 6; times++)
                foreach (var member in new[] { ada, ben }) member.Run(_ => collect(member.Id));
        }
    }

    [Test]
    public void Seen_request_gets_no_new_badge_when_others_answer_it()
    {
        var (ada, ben, cleo) = (_simulation.Add("Ada"), _simulation.Add("Ben"), _simulation.Add("Cleo"));
        var id = ada.Run(teams => teams.CreateTeam("Bakers", "", 1, 0, false, 10, ada.Id, 1)).Data.UId;
        foreach (var member in new[] { ben, cleo }) member.Run(teams => teams.JoinTeam(id, member.Id, 1));
        _simulation.Advance(2);
        var heartRequest = ada.Run(teams => teams.RequestHeart(id, "Ada", ada.Id)).Data.UId;
        _simulation.Advance(2);
        Assert.That(ben.BadgesAt("team/send_heart"), Is.EqualTo(1));
        BadgeManager.Instance.RemoveBadge(BadgeType.RedDot, "team/send_heart"); // as the game does when Ben has seen the chat
        cleo.Run(teams => teams.SendHeart(id, heartRequest, cleo.Id));
        _simulation.Advance(2);
        Assert.That((ben.Chats[^1].Helpers, ben.BadgesAt("team/send_heart")), Is.EqualTo((new[] { cleo.Id }, 0)));
    }

    [Test]
    public void Prizes_won_with_a_team_are_kept_after_leaving_it()
    {
        var (ada, ben) = (_simulation.Add("Ada"), _simulation.Add("Ben"));
        var bakers = ada.Run(teams => teams.CreateTeam("Bakers", "", 1, 0, false, 10, ada.Id, 25)).Data.UId;
        var millers = ben.Run(teams => teams.CreateTeam("Millers", "", 1, 0, false, 10, ben.Id, 25)).Data.UId;
        for (var level = 1; level <= 10; level++) ada.Win(level); // fills the team's chest
        ben.Win(1);
        ada.Run(teams => teams.LeaveTeam(bakers, ada.Id));
        ada.Run(teams => teams.JoinTeam(millers, ada.Id, 25));
        ada.Win(11);
        Assert.That(ada.Run(_ => TeamGifts.CollectTeamChest(ada.Id)), Is.EqualTo(100));

        _simulation.Now = _simulation.Now.Date.AddDays(13).AddHours(9); // a time after the end of the season
        ben.Run(teams => teams.LeaveTeam(millers, ben.Id));
        Assert.That(ben.Run(_ => TeamGifts.CollectTeamRush(ben.Id)), Is.EqualTo(300));
    }

    [Test]
    public void User_interface_is_notified_from_start_to_end()
    {
        var (ada, screen) = (_simulation.Add("Ada"), new Screen());
        ada.Run(teams => teams.CreateTeam("Bakers", "", 1, 0, true, 10, ada.Id, 25));
        ada.Restart(() => (TeamChestManager.Delegate, TeamRushManager.Delegate) = (screen, screen));
        _simulation.Advance(2);
        ada.Win(1);
        _simulation.Advance(5);
        ada.InGame(() => GameLoop.Current.App).Quit();
        Assert.That((screen.Created, screen.ChestStars, screen.RushStars, screen.Destroyed), Is.EqualTo((2, 3, 3, 2)));
    }

    /// <summary>Simulates all kinds of errors and lost connections.</summary>
    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void Twenty_players_with_bad_connections_end_with_the_same_data(int seed)
    {
        var random = new Random(seed);
        var members = Enumerable.Range(0, 20).Select(i => _simulation.Add($"Player{i}", (Fault)(i % 6))).ToArray();
        var (leader, others, coins) = (members[0], members[1..], members.Sum(member => member.Coins));
        leader.RunUntilAnswered(async teams => new((await teams.CreateTeam("Millers", "", 1, 10, false, 20, leader.Id, 20)).Error));
        _simulation.Advance(2);
        var (id, hearts) = (leader.User.TeamId, leader.Hearts);
        foreach (var member in others) member.RunUntilAnswered(teams => teams.JoinTeam(id, member.Id, 20));
        leader.RunUntilAnswered(async teams => new((await teams.RequestHeart(id, leader.Name, leader.Id)).Error));
        _simulation.Advance(2);
        var heartRequest = leader.Chats.Single(message => message.Type == ChatType.HeartRequest);

        var helperCount = 0;
        foreach (var member in members.OrderBy(_ => random.Next()))
        {
            var disconnected = members[random.Next(members.Length)];
            if (disconnected == member) continue;
            if (random.Next(2) == 0) disconnected.Disconnect();
            else disconnected.Restart();
            member.RunUntilAnswered(async teams => new((await teams.SendChatMessage(id, member.Name, member.Id, $"hello from {member.Name}")).Error));
            if (member != leader
                && member.RunUntilAnswered(teams => teams.SendHeart(id, heartRequest.UId, member.Id)) != DBErrorCode.ReachMaxHeartSendCount)
                helperCount++;
            member.Win(random.Next(1, 50), stars: 3);
            _simulation.Advance(1);
            if (disconnected.IsServerUnreachable) disconnected.Reconnect();
        }
        _simulation.Advance(60);

        Assert.That((helperCount, leader.Hearts - hearts), Is.EqualTo((5, 5)));
        var chats = string.Join("\n", leader.Chats);
        Assert.That(leader.Chats.Count(message => message.Type == ChatType.Normal), Is.AtLeast(15));
        Assert.That(others.Select(member => string.Join("\n", member.Chats)), Has.All.EqualTo(chats));
        Assert.That(others.Select(member => member.Team.Members.Values.OrderBy(other => other.UserId)),
            Has.All.EqualTo(leader.Team.Members.Values.OrderBy(other => other.UserId)));
        Assert.That(leader.Team.Members.Values.Count(member => member.IsOnline), Is.EqualTo(20));

        var chest = leader.InGame(() => TeamChestManager.Instance.CurrChestInfo);
        Assert.That((chest.IsOpenableChest, chest.CurrStarCount), Is.EqualTo((true, 3 * chest.Users.Count)));
        for (var times = 0; times < 6; times++)
            foreach (var member in members) member.Run(_ => TeamGifts.CollectTeamChest(member.Id));
        Assert.That(members.Sum(member => member.Coins) - coins, Is.EqualTo(100 * chest.Users.Count));
    }

    private sealed class Screen : ITeamChestDelegate, ITeamRushDelegate
    {
        public int Created { get; private set; }
        public int ChestStars { get; private set; }
        public int RushStars { get; private set; }
        public int Destroyed { get; private set; }

        public void OnManagerCreated() => Created++;

        public void OnManagerDestroyed() => Destroyed++;

        public void OnTeamChestInfoChanged(TeamChestState state, TeamChest info) => ChestStars = info.CurrStarCount;

        public void OnTeamRushInfoChanged(TeamRushState state, TeamRushInfo info) => RushStars = info.TeamInfo.Members.Values.Sum(member => member.StarCount);
    }
}
