using System.Text.Json;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef;

/// <summary>All teams, and who belongs to which. What the player changes here comes back through the database.</summary>
public sealed partial class TeamDBController
{
    private readonly List<Team> _joinableTeams = [];
    private readonly List<Team> _cachedTeams = [];

    /// <summary>All that lists have shown.</summary>
    public IReadOnlyList<Team> JoinableTeams => _joinableTeams;

    /// <summary>All that have been found by their names.</summary>
    public IReadOnlyList<Team> CachedTeams => _cachedTeams;

    /// <param name="step">Which part of the list, from 0.</param>
    /// <param name="userLevel">The player's.</param>
    public async Task<IReadOnlyList<Team>> GetTeamList(int step, int userLevel)
    {
        var (error, data) = await Call("Team/getTeamList", Message.Build(builder => GetTeamsReq.CreateGetTeamsReq(
            builder, builder.CreateString(RootRefPath), step, userLevel)));
        if (error != DBErrorCode.None || data is null) return [];
        var answer = GetTeamsResp.GetRootAsGetTeamsResp(new(data));
        return Merge(_joinableTeams, Enumerable.Range(0, answer.TeamsLength).Select(answer.Teams));
    }

    public async Task<IReadOnlyList<Team>> SearchTeam(string teamName)
    {
        var (error, data) = await Call("Team/searchTeams", Message.Build(builder => SearchTeamsReq.CreateSearchTeamsReq(
            builder, builder.CreateString(RootRefPath), builder.CreateString(teamName))));
        if (error != DBErrorCode.None || data is null) return [];
        var answer = SearchTeamsResp.GetRootAsSearchTeamsResp(new(data));
        return Merge(_cachedTeams, Enumerable.Range(0, answer.TeamsLength).Select(answer.Teams));
    }

    /// <summary>From the lists, if they know its members, and otherwise from the database.</summary>
    public async Task<DBResult<Team>> GetTeam(string teamId)
    {
        if (!IsAble) return new(DBErrorCode.NoInternetConnection, new());
        var known = _joinableTeams.Concat(_cachedTeams).FirstOrDefault(team => team.UId == teamId && !string.IsNullOrWhiteSpace(team.Name));
        if (known?.Members.Count > 0) return new(known);
        var node = await GetRootRef().Child("team_list").Child(teamId).GetValue();
        if (!node.Exists) return new(DBErrorCode.NotExistTeamID, new());
        var team = new Team().Update(node);
        Renew(team);
        return new(team);
    }

    public async Task<DBResult<Team>> CreateTeam(
        string teamName, string teamDesc, int badgeIdx, int minLevel, bool isClosed, int maxMemberCount, string founderId, int founderLevel)
    {
        var (error, data) = await Call("Team/createTeam", Message.Build(builder => CreateTeamReq.CreateCreateTeamReq(
            builder, builder.CreateString(teamName), builder.CreateString(teamDesc), badgeIdx, minLevel, isClosed, maxMemberCount,
            builder.CreateString(founderId), founderLevel)));
        if (error != DBErrorCode.None || data is null) return new(error, new());
        var answer = CreateTeamResp.GetRootAsCreateTeamResp(new(data));
        return new(new Team
        {
            UId = answer.TeamId ?? "",
            Name = teamName,
            Description = teamDesc,
            BadgeIndex = badgeIdx,
            MinLevel = minLevel,
            IsClosed = isClosed,
            MaxMemberCount = maxMemberCount,
            CurrentMemberCount = 1,
            ChatId = answer.ChatId ?? "",
            Members = new Dictionary<string, TeamMember> { [founderId] = new(true, 0, founderId, answer.FounderName ?? "", founderLevel) },
        });
    }

    /// <param name="teamId">The team that the player leads.</param>
    /// <param name="userId">The player's.</param>
    /// <param name="edits">By the names of the database: "desc", "badge", "min_level", "closed".</param>
    public async Task<DBResult> EditTeam(string teamId, string userId, IReadOnlyDictionary<string, object> edits)
    {
        var result = await Ask("Team/editTeam", Message.Build(builder => EditTeamReq.CreateEditTeamReq(
            builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(JsonSerializer.Serialize(edits)))));
        if (result.Error == DBErrorCode.None && teamId == TeamData.UId) TeamData = TeamData.Update(edits);
        return result;
    }

    public Task<DBResult> JoinTeam(string teamId, string userId, int userLevel) => Ask("Team/joinTeam", Message.Build(builder =>
        JoinTeamReq.CreateJoinTeamReq(builder, builder.CreateString(teamId), builder.CreateString(userId), userLevel)));

    public Task<DBResult> LeaveTeam(string teamId, string userId) =>
        Ask("Team/leaveTeam", Message.Build(builder => LeaveTeamReq.CreateLeaveTeamReq(builder, builder.CreateString(teamId), builder.CreateString(userId))));

    public Task<DBResult> PromoteMember(string teamId, string userId, string memberId) => Ask("Team/promoteMember", Message.Build(builder =>
        PromoteMemberReq.CreatePromoteMemberReq(builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(memberId))));

    public Task<DBResult> KickMember(string teamId, string userId, string memberId) => Ask("Team/kickMember", Message.Build(builder =>
        KickMemberReq.CreateKickMemberReq(builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(memberId))));

    public Task<DBResult> AcceptJoinRequest(string teamId, string msgId) => Ask("Team/acceptJoinRequest", Message.Build(builder =>
        AcceptJoinRequestReq.CreateAcceptJoinRequestReq(builder, builder.CreateString(teamId), builder.CreateString(msgId))));

    public Task<DBResult> DeclineJoinRequest(string teamId, string msgId) => Ask("Team/declineJoinRequest", Message.Build(builder =>
        DeclineJoinRequestReq.CreateDeclineJoinRequestReq(builder, builder.CreateString(teamId), builder.CreateString(msgId))));

    /// <summary>Ends a team without asking the server: for who tries things out.</summary>
    public async Task RemoveTeam(string teamId)
    {
        if (!IsAble) return;
        var root = GetRootRef();
        var team = await root.Child("team_list").Child(teamId).GetValue();
        foreach (var member in team.Child("members").Children)
            if (member.Child("user_id").ToStr() is { Length: > 0 } userId) await root.Child("user_list").Child(userId).Child("team_id").SetValue("");
        await root.Child("team_list").Child(teamId).RemoveValue();
        if (team.Child("chat_id").ToStr() is { Length: > 0 } chatId) await root.Child("chat_list").Child(chatId).RemoveValue();
        await root.Child("team_search_list").Child(teamId).RemoveValue();
    }

    private static List<Team> Merge(List<Team> known, IEnumerable<TeamProtocol.Team?> answer)
    {
        var teams = answer.OfType<TeamProtocol.Team>().Select(Team.Of).ToList();
        foreach (var team in teams)
            if (!Renew(known, team)) known.Add(team);
        return teams;
    }

    private static bool Renew(List<Team> teams, Team team)
    {
        var place = teams.FindIndex(other => other.UId == team.UId);
        if (place >= 0) teams[place] = team;
        return place >= 0;
    }

    private void Renew(Team team)
    {
        Renew(_joinableTeams, team);
        Renew(_cachedTeams, team);
    }

    /// <summary>Asks what needs no answer but yes or no.</summary>
    private async Task<DBResult> Ask(string api, byte[] request) => new((await Call(api, request)).Error);

    private async Task<(DBErrorCode Error, byte[]? Data)> Call(string api, byte[] request)
    {
        if (!IsAble) return (DBErrorCode.NoInternetConnection, null);
        var (_, code, data) = await CloudFunctions.Instance.Send(api, request);
        return (code.ToDBErrorCode(), data);
    }
}
