using System.Text.Json;
using System.Text.Json.Nodes;
using Google.FlatBuffers;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Functions that create, list and edit teams.</summary>
internal static class DirectoryFunctions
{
    private const int TeamsPerPage = 20;
    private const int MaxTeamSize = 50;
    private const int MaxDescriptionLength = 200;

    public static byte[]? CreateTeam(TeamCall call)
    {
        var request = CreateTeamReq.GetRootAsCreateTeamReq(call.Data);
        var me = call.Me(request.FounderId);
        TeamCall.Require(me.TeamId.Length == 0, ErrorCode.AlreadyHasJoinedTeam);
        var isValid = TeamCall.IsName(request.TeamName) && (request.TeamDesc ?? "").Length <= MaxDescriptionLength
            && request.MinLevel >= 0 && request.MaxMemberCount is > 0 and <= MaxTeamSize;
        TeamCall.Require(isValid, ErrorCode.InappropriateParameter);

        var id = Guid.NewGuid().ToString("N");
        call.Write(
            new JsonObject
            {
                ["uid"] = id,
                ["name"] = request.TeamName,
                ["badge"] = request.BadgeIdx,
                ["desc"] = request.TeamDesc ?? "",
                ["min_level"] = request.MinLevel,
                ["closed"] = request.IsClosed,
                ["max_member_count"] = request.MaxMemberCount,
                ["curr_member_count"] = 0,
                ["chat_id"] = $"chat-{id}",
            },
            "team_list", id);
        call.Write(request.TeamName, "team_search_list", id);
        Membership.Add(call, call.TeamOf(id), me, request.FounderLevel, "has founded the team.");
        return Message.Build(builder => CreateTeamResp.CreateCreateTeamResp(
            builder, builder.CreateString(id), builder.CreateString($"chat-{id}"), builder.CreateString(me.Name)));
    }

    /// <summary>Returns one page of the teams that have room for the player, largest first.</summary>
    public static byte[]? GetTeamList(TeamCall call)
    {
        var request = GetTeamsReq.GetRootAsGetTeamsReq(call.Data);
        var teams = call.Read("team_list").Children.Select(team => new Team().Update(team))
            .Where(team => team.MinLevel <= request.UserLevel && team.CurrentMemberCount < team.MaxMemberCount)
            .OrderByDescending(team => team.CurrentMemberCount).Skip(Math.Max(0, request.Step) * TeamsPerPage).Take(TeamsPerPage);
        return Message.Build(builder => GetTeamsResp.CreateGetTeamsResp(
            builder, GetTeamsResp.CreateTeamsVector(builder, [.. teams.Select(team => Write(builder, team))])));
    }

    public static byte[]? SearchTeams(TeamCall call)
    {
        var keyword = SearchTeamsReq.GetRootAsSearchTeamsReq(call.Data).Keyword?.Trim() ?? "";
        var teams = call.Read("team_search_list").Children
            .Where(team => keyword.Length > 0 && team.ToStr()?.Contains(keyword, StringComparison.OrdinalIgnoreCase) == true)
            .Take(TeamsPerPage).Select(team => call.TeamOf(team.Key));
        return Message.Build(builder => SearchTeamsResp.CreateSearchTeamsResp(
            builder, SearchTeamsResp.CreateTeamsVector(builder, [.. teams.Select(team => Write(builder, team))])));
    }

    /// <summary>Changes a team's description, badge, minimum level or whether it is closed. Only the leader may do this.</summary>
    public static byte[]? EditTeam(TeamCall call)
    {
        var request = EditTeamReq.GetRootAsEditTeamReq(call.Data);
        call.Me(request.UserId);
        var team = call.LedTeam(request.TeamId);
        foreach (var (key, value) in ReadEdits(request.Edits))
        {
            var isValid = key switch
            {
                "desc" => value.ValueKind == JsonValueKind.String && value.GetString()!.Length <= MaxDescriptionLength,
                "badge" or "min_level" => value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var number) && number >= 0,
                "closed" => value.ValueKind is JsonValueKind.True or JsonValueKind.False,
                _ => false,
            };
            TeamCall.Require(isValid, ErrorCode.InappropriateParameter);
            call.Write(JsonSerializer.SerializeToNode(value), "team_list", team.UId, key);
        }
        return null;
    }

    private static Dictionary<string, JsonElement> ReadEdits(string? edits)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(edits ?? "") ?? [];
        }
        catch (JsonException)
        {
            throw new RefusedException(ErrorCode.InappropriateParameter);
        }
    }

    private static Offset<TeamProtocol.Team> Write(FlatBufferBuilder builder, Team team)
    {
        var members = team.Members.Values.Select(member => TeamProtocol.TeamMember.CreateTeamMember(
            builder, member.IsLeader, member.WeeklyHeartCount, builder.CreateString(member.UserId), builder.CreateString(member.UserName), member.Level));
        return TeamProtocol.Team.CreateTeam(
            builder,
            builder.CreateString(team.UId),
            builder.CreateString(team.Name),
            team.BadgeIndex,
            builder.CreateString(team.Description),
            team.MinLevel,
            team.IsClosed,
            team.MaxMemberCount,
            team.CurrentMemberCount,
            builder.CreateString(team.ChatId),
            TeamProtocol.Team.CreateMembersVector(builder, [.. members]));
    }
}
