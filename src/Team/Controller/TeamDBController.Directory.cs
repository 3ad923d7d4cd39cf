using System.Text.Json;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef;

/// <summary>Requests about all teams and their members. The player's own data is updated later, when the database reports the change.</summary>
public sealed partial class TeamDBController
{
    private readonly List<Team> _joinableTeams = [];
    private readonly List<Team> _cachedTeams = [];

    /// <summary>All teams that <see cref="GetTeamList"/> has returned so far.</summary>
    public IReadOnlyList<Team> JoinableTeams => _joinableTeams;

    /// <summary>All teams that <see cref="SearchTeam"/> has returned so far.</summary>
    public IReadOnlyList<Team> CachedTeams => _cachedTeams;

    /// <param name="step">Page of the list, from 0.</param>
    /// <param name="userLevel">The player's level.</param>
    public async Task<IReadOnlyList<Team>> GetTeamList(int step, int userLevel)
    {
        var (error, data) = await Call("Team/getTeamList", Message.Build(builder => GetTeamsReq.CreateGetTeamsReq(
            builder, builder.CreateString(RootRefPath), step, userLevel)));
        if (error != DBErrorCode.None || data is null) return [];
        var response = GetTeamsResp.GetRootAsGetTeamsResp(new(data));
        return Merge(_joinableTeams, Enumerable.Range(0, response.TeamsLength).Select(response.Teams));
    }

    public async Task<IReadOnlyList<Team>> SearchTeam(string teamName)
    {
        var (error, data) = await Call("Team/searchTeams", Message.Build(builder => SearchTeamsReq.CreateSearchTeamsReq(
            builder, builder.CreateString(RootRefPath), builder.CreateString(teamName))));
        if (error != DBErrorCode.None || data is null) return [];
        var response = SearchTeamsResp.GetRootAsSearchTeamsResp(new(data));
        return Merge(_cachedTeams, Enumerable.Range(0, response.TeamsLength).Select(response.Teams));
    }

    /// <summary>Returns a team with its members. Reads the database only if no earlier result contains the members.</summary>
    public async Task<DBResult<Team>> GetTeam(string teamId)
    {
        if (!CanRequest) return new(DBErrorCode.NoInternetConnection, new());
        var knownTeam = _joinableTeams.Concat(_cachedTeams).FirstOrDefault(team => team.UId == teamId && !string.IsNullOrWhiteSpace(team.Name));
        if (knownTeam?.Members.Count > 0) return new(knownTeam);
        var node = await GetRootRef().Child("team_list").Child(teamId).GetValue();
        if (!node.Exists) return new(DBErrorCode.NotExistTeamID, new());
        var team = new Team().Update(node);
        Replace(team);
        return new(team);
    }

    public async Task<DBResult<Team>> CreateTeam(
        string teamName, string teamDesc, int badgeIdx, int minLevel, bool isClosed, int maxMemberCount, string founderId, int founderLevel)
    {
        var (error, data) = await Call("Team/createTeam", Message.Build(builder => CreateTeamReq.CreateCreateTeamReq(
            builder, builder.CreateString(teamName), builder.CreateString(teamDesc), badgeIdx, minLevel, isClosed, maxMemberCount,
            builder.CreateString(founderId), founderLevel)));
        if (error != DBErrorCode.None || data is null) return new(error, new());
        var response = CreateTeamResp.GetRootAsCreateTeamResp(new(data));
        return new(new Team
        {
            UId = response.TeamId ?? "",
            Name = teamName,
            Description = teamDesc,
            BadgeIndex = badgeIdx,
            MinLevel = minLevel,
            IsClosed = isClosed,
            MaxMemberCount = maxMemberCount,
            CurrentMemberCount = 1,
            ChatId = response.ChatId ?? "",
            Members = new Dictionary<string, TeamMember> { [founderId] = new(true, 0, founderId, response.FounderName ?? "", founderLevel) },
        });
    }

    /// <param name="teamId">Team that the player leads.</param>
    /// <param name="userId">The player's id.</param>
    /// <param name="edits">New values by their database names: "desc", "badge", "min_level" and "closed".</param>
    public async Task<DBResult> EditTeam(string teamId, string userId, IReadOnlyDictionary<string, object> edits)
    {
        var result = await Send("Team/editTeam", Message.Build(builder => EditTeamReq.CreateEditTeamReq(
            builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(JsonSerializer.Serialize(edits)))));
        if (result.Error == DBErrorCode.None && teamId == TeamData.UId) TeamData = TeamData.Update(edits);
        return result;
    }

    public Task<DBResult> JoinTeam(string teamId, string userId, int userLevel) => Send("Team/joinTeam", Message.Build(builder =>
        JoinTeamReq.CreateJoinTeamReq(builder, builder.CreateString(teamId), builder.CreateString(userId), userLevel)));

    public Task<DBResult> LeaveTeam(string teamId, string userId) =>
        Send("Team/leaveTeam", Message.Build(builder => LeaveTeamReq.CreateLeaveTeamReq(builder, builder.CreateString(teamId), builder.CreateString(userId))));

    public Task<DBResult> PromoteMember(string teamId, string userId, string memberId) => Send("Team/promoteMember", Message.Build(builder =>
        PromoteMemberReq.CreatePromoteMemberReq(builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(memberId))));

    public Task<DBResult> KickMember(string teamId, string userId, string memberId) => Send("Team/kickMember", Message.Build(builder =>
        KickMemberReq.CreateKickMemberReq(builder, builder.CreateString(teamId), builder.CreateString(userId), builder.CreateString(memberId))));

    public Task<DBResult> AcceptJoinRequest(string teamId, string msgId) => Send("Team/acceptJoinRequest", Message.Build(builder =>
        AcceptJoinRequestReq.CreateAcceptJoinRequestReq(builder, builder.CreateString(teamId), builder.CreateString(msgId))));

    public Task<DBResult> DeclineJoinRequest(string teamId, string msgId) => Send("Team/declineJoinRequest", Message.Build(builder =>
        DeclineJoinRequestReq.CreateDeclineJoinRequestReq(builder, builder.CreateString(teamId), builder.CreateString(msgId))));

    /// <summary>Deletes a team directly in the database. Only for tests.</summary>
    public async Task RemoveTeam(string teamId)
    {
        if (!CanRequest) return;
        var root = GetRootRef();
        var team = await root.Child("team_list").Child(teamId).GetValue();
        foreach (var member in team.Child("members").Children)
            if (member.Child("user_id").ToStr() is { Length: > 0 } userId) await root.Child("user_list").Child(userId).Child("team_id").SetValue("");
        await root.Child("team_list").Child(teamId).RemoveValue();
        if (team.Child("chat_id").ToStr() is { Length: > 0 } chatId) await root.Child("chat_list").Child(chatId).RemoveValue();
        await root.Child("team_search_list").Child(teamId).RemoveValue();
    }

    private static List<Team> Merge(List<Team> knownTeams, IEnumerable<TeamProtocol.Team?> receivedTeams)
    {
        var teams = receivedTeams.OfType<TeamProtocol.Team>().Select(Team.Of).ToList();
        foreach (var team in teams)
            if (!Replace(knownTeams, team)) knownTeams.Add(team);
        return teams;
    }

    private static bool Replace(List<Team> teams, Team team)
    {
        var index = teams.FindIndex(other => other.UId == team.UId);
        if (index >= 0) teams[index] = team;
        return index >= 0;
    }

    private void Replace(Team team)
    {
        Replace(_joinableTeams, team);
        Replace(_cachedTeams, team);
    }

    /// <summary>Calls a function that returns only an error code.</summary>
    private async Task<DBResult> Send(string api, byte[] request) => new((await Call(api, request)).Error);

    private async Task<(DBErrorCode Error, byte[]? Data)> Call(string api, byte[] request)
    {
        if (!CanRequest) return (DBErrorCode.NoInternetConnection, null);
        var (_, code, data) = await CloudFunctions.Instance.Send(api, request);
        return (code.ToDBErrorCode(), data);
    }
}
