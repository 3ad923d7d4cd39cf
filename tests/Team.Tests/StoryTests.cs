using VelModule.Badge;
using VelModule.TeamRef;

namespace Coppermere.Team.Tests;

public sealed class StoryTests
{
    private Village _village;

    [SetUp]
    public void Open() => _village = new();

    [TearDown]
    public void Close() => _village.Dispose();

    [Test]
    public void Two_players_use_all_functions_of_a_team([Values] Weather weather)
    {
        var (ada, ben) = (_village.Add("Ada", weather), _village.Add("Ben", weather));
        var (before, heartsBefore) = ((ada.Coins, ben.Coins), ada.Hearts);

        ada.Insist(async teams => new((await teams.CreateTeam("Bakers", "", 1, 0, true, 10, ada.Id, 25)).Error));
        _village.Pass(2);
        Assert.That((ada.Team.Name, ada.Team.Members.Count), Is.EqualTo(("Bakers", 1)));

        IReadOnlyList<VelModule.TeamRef.Team> found = [];
        while (found.Count == 0) found = ben.Do(teams => teams.SearchTeam("bake"));
        var id = found.Single().UId;
        foreach (var isWelcome in new[] { false, true })
        {
            Assert.That(ben.Insist(teams => teams.JoinTeam(id, ben.Id, 30)), Is.EqualTo(DBErrorCode.None).Or.EqualTo(DBErrorCode.PendingJoinRequest));
            _village.Pass(2);
            Assert.That((ada.BadgesAt("team/join_req"), ben.User.PendingTeamId), Is.EqualTo((1, id)));
            var request = ada.Chats.Single(message => message.Type == ChatType.JoinRequest);
            ada.Insist(teams => isWelcome ? teams.AcceptJoinRequest(id, request.UId) : teams.DeclineJoinRequest(id, request.UId));
            _village.Pass(2);
            Assert.That((ada.BadgesAt("team/join_req"), ben.User.PendingTeamId, ben.User.TeamId), Is.EqualTo((0, "", isWelcome ? id : "")));
        }

        ada.Insist(async teams => new((await teams.SendChatMessage(id, "Ada", ada.Id, "the oven is warm")).Error));
        ben.Insist(async teams => new((await teams.RequestHeart(id, "Ben", ben.Id)).Error));
        ada.Insist(async teams => new((await teams.RequestHeart(id, "Ada", ada.Id)).Error));
        _village.Pass(2);
        Assert.That(ben.Chats.Count(message => message.Message == "the oven is warm"), Is.EqualTo(1));
        Assert.That(ben.BadgesAt("team/send_heart"), Is.EqualTo(1));
        var asked = ben.Chats.Single(message => message.Type == ChatType.HeartRequest && message.SenderId == ada.Id);
        ben.Insist(teams => teams.SendHeart(id, asked.UId, ben.Id));
        Assert.That(ben.Insist(teams => teams.SendHeart(id, asked.UId, ben.Id)), Is.EqualTo(DBErrorCode.AlreadySendHeart));
        _village.Pass(4);
        Assert.That((ada.Hearts - heartsBefore, ada.User.Rewards.Count, ben.BadgesAt("team/send_heart")), Is.EqualTo((1, 0, 0)));

        for (var level = 1; level <= 6; level++) ada.Win(level);
        for (var level = 1; level <= 4; level++) ben.Win(level);
        _village.Pass(3);
        var chest = ada.Look(() => TeamChestManager.Instance.CurrChestInfo);
        Assert.That((chest.CurrStarCount, chest.Users[ada.Id], chest.IsOpenableChest), Is.EqualTo((30, 18, true)));
        Collect(TeamGifts.CollectTeamChest);
        _village.Now = _village.Now.Date.AddHours(23);
        Collect(TeamGifts.CollectStarRush);
        _village.Now = _village.Now.Date.AddDays(13).AddHours(9);
        Collect(TeamGifts.CollectTeamRush);
        Assert.That((ada.Coins - before.Item1, ben.Coins - before.Item2), Is.EqualTo((100 + 300 + 500, 100 + 200 + 500)));

        ben.Insist(teams => teams.Report(ben.Id, id, ben.Chats.First(message => message.Type == ChatType.Normal).UId));
        ada.Insist(teams => teams.PromoteMember(id, ada.Id, ben.Id));
        _village.Pass(2);
        Assert.That((ada.Team.Members[ada.Id].IsLeader, ada.Team.Members[ben.Id].IsLeader), Is.EqualTo((false, true)));
        ben.Insist(teams => teams.KickMember(id, ben.Id, ada.Id));
        _village.Pass(2);
        Assert.That((ada.User.TeamId, ben.Team.Members.Count), Is.EqualTo(("", 1)));
        ben.Insist(teams => teams.LeaveTeam(id, ben.Id));
        _village.Pass(2);
        Assert.That((ben.User.TeamId, ada.Do(teams => teams.GetTeam(id)).Error), Is.EqualTo(("", DBErrorCode.NotExistTeamID)));

        void Collect(Func<string, Task<int>> collect)
        {
            for (var times = 0; times < 6; times++)
                foreach (var member in new[] { ada, ben }) member.Do(_ => collect(member.Id));
        }
    }

    [Test]
    public void Seen_request_gets_no_new_badge_when_others_answer_it()
    {
        var (ada, ben, cleo) = (_village.Add("Ada"), _village.Add("Ben"), _village.Add("Cleo"));
        var id = ada.Do(teams => teams.CreateTeam("Bakers", "", 1, 0, false, 10, ada.Id, 1)).Data.UId;
        foreach (var member in new[] { ben, cleo }) member.Do(teams => teams.JoinTeam(id, member.Id, 1));
        _village.Pass(2);
        var asked = ada.Do(teams => teams.RequestHeart(id, "Ada", ada.Id)).Data.UId;
        _village.Pass(2);
        Assert.That(ben.BadgesAt("team/send_heart"), Is.EqualTo(1));
        BadgeManager.Instance.RemoveBadge(BadgeType.RedDot, "team/send_heart"); // Ben has seen the chat
        cleo.Do(teams => teams.SendHeart(id, asked, cleo.Id));
        _village.Pass(2);
        Assert.That((ben.Chats[^1].Helpers, ben.BadgesAt("team/send_heart")), Is.EqualTo((new[] { cleo.Id }, 0)));
    }

    [Test]
    public void Prizes_won_with_a_team_are_kept_after_leaving_it()
    {
        var (ada, ben) = (_village.Add("Ada"), _village.Add("Ben"));
        var bakers = ada.Do(teams => teams.CreateTeam("Bakers", "", 1, 0, false, 10, ada.Id, 25)).Data.UId;
        var millers = ben.Do(teams => teams.CreateTeam("Millers", "", 1, 0, false, 10, ben.Id, 25)).Data.UId;
        for (var level = 1; level <= 10; level++) ada.Win(level); // fills the chest
        ben.Win(1);
        ada.Do(teams => teams.LeaveTeam(bakers, ada.Id));
        ada.Do(teams => teams.JoinTeam(millers, ada.Id, 25));
        ada.Win(11);
        Assert.That(ada.Do(_ => TeamGifts.CollectTeamChest(ada.Id)), Is.EqualTo(100));

        _village.Now = _village.Now.Date.AddDays(13).AddHours(9); // after the end of the season
        ben.Do(teams => teams.LeaveTeam(millers, ben.Id));
        Assert.That(ben.Do(_ => TeamGifts.CollectTeamRush(ben.Id)), Is.EqualTo(300));
    }

    [Test]
    public void User_interface_is_notified_from_start_to_end()
    {
        var (ada, screen) = (_village.Add("Ada"), new Screen());
        ada.Do(teams => teams.CreateTeam("Bakers", "", 1, 0, true, 10, ada.Id, 25));
        ada.Restart(() => (TeamChestManager.Delegate, TeamRushManager.Delegate) = (screen, screen));
        _village.Pass(2);
        ada.Win(1);
        _village.Pass(5);
        ada.Look(() => GameLoop.Current.App).Quit();
        Assert.That((screen.Created, screen.ChestStars, screen.RushStars, screen.Destroyed), Is.EqualTo((2, 3, 3, 2)));
    }

    /// <summary>Simulates all kinds of errors and lost connections.</summary>
    [TestCase(1)]
    [TestCase(2)]
    [TestCase(3)]
    public void Twenty_players_with_bad_connections_end_with_the_same_data(int seed)
    {
        var random = new Random(seed);
        var members = Enumerable.Range(0, 20).Select(i => _village.Add($"Player{i}", (Weather)(i % 6))).ToArray();
        var (leader, others, coins) = (members[0], members[1..], members.Sum(member => member.Coins));
        leader.Insist(async teams => new((await teams.CreateTeam("Millers", "", 1, 10, false, 20, leader.Id, 20)).Error));
        _village.Pass(2);
        var (id, hearts) = (leader.User.TeamId, leader.Hearts);
        foreach (var member in others) member.Insist(teams => teams.JoinTeam(id, member.Id, 20));
        leader.Insist(async teams => new((await teams.RequestHeart(id, leader.Name, leader.Id)).Error));
        _village.Pass(2);
        var asked = leader.Chats.Single(message => message.Type == ChatType.HeartRequest);

        var helped = 0;
        foreach (var member in members.OrderBy(_ => random.Next()))
        {
            var away = members[random.Next(members.Length)];
            if (away == member) continue;
            if (random.Next(2) == 0) away.Leave();
            else away.Restart();
            member.Insist(async teams => new((await teams.SendChatMessage(id, member.Name, member.Id, $"hello from {member.Name}")).Error));
            if (member != leader && member.Insist(teams => teams.SendHeart(id, asked.UId, member.Id)) != DBErrorCode.ReachMaxHeartSendCount) helped++;
            member.Win(random.Next(1, 50), stars: 3);
            _village.Pass(1);
            if (away.IsAway) away.Return();
        }
        _village.Pass(60);

        Assert.That((helped, leader.Hearts - hearts), Is.EqualTo((5, 5)));
        var chats = string.Join("\n", leader.Chats);
        Assert.That(leader.Chats.Count(message => message.Type == ChatType.Normal), Is.AtLeast(15));
        Assert.That(others.Select(member => string.Join("\n", member.Chats)), Has.All.EqualTo(chats));
        Assert.That(others.Select(member => member.Team.Members.Values.OrderBy(other => other.UserId)),
            Has.All.EqualTo(leader.Team.Members.Values.OrderBy(other => other.UserId)));
        Assert.That(leader.Team.Members.Values.Count(member => member.IsOnline), Is.EqualTo(20));

        var chest = leader.Look(() => TeamChestManager.Instance.CurrChestInfo);
        Assert.That((chest.IsOpenableChest, chest.CurrStarCount), Is.EqualTo((true, 3 * chest.Users.Count)));
        for (var times = 0; times < 6; times++)
            foreach (var member in members) member.Do(_ => TeamGifts.CollectTeamChest(member.Id));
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
