using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Changes of a team's members. They update both the team and the players' records.</summary>
internal static class Membership
{
    /// <param name="team">The first member becomes its leader.</param>
    /// <param name="user">The new member.</param>
    /// <param name="level">The new member's level.</param>
    /// <param name="chatText">Text of the chat message about the new member, without the player's name at the beginning.</param>
    public static void Add(TeamCall call, Team team, User user, int level, string chatText)
    {
        TeamCall.Require(team.Members.Count < team.MaxMemberCount, ErrorCode.TeamIsFull);
        DeleteJoinRequest(call, user);
        call.Write(
            new JsonObject
            {
                ["user_id"] = user.UId, ["user_name"] = user.Name, ["level"] = level, ["is_leader"] = team.Members.Count == 0, ["weekly_heart_count"] = 0,
            },
            "team_list", team.UId, "members", user.UId);
        call.Write(team.Members.Count + 1, "team_list", team.UId, "curr_member_count");
        call.Write(team.UId, "user_list", user.UId, "team_id");
        Chat.Add(call, team, user, ChatType.System, $"{user.Name} {chatText}");
    }

    /// <summary>Removes a member. If necessary, another member becomes the leader, or the empty team is deleted.</summary>
    public static void Remove(TeamCall call, Team team, User user, string chatText)
    {
        call.Write("", "user_list", user.UId, "team_id");
        TeamRush.Instance.Exile(call, team, user.UId);
        if (team.Members.Count == 1)
        {
            Delete(call, team);
            return;
        }
        var remaining = team with { Members = team.Members.Where(member => member.Key != user.UId).ToDictionary() };
        call.Write(null, "team_list", team.UId, "members", user.UId);
        call.Write(remaining.Members.Count, "team_list", team.UId, "curr_member_count");
        Chat.RemoveAll(call, team, user.UId, ChatType.HeartRequest);
        Chat.Add(call, team, user, ChatType.System, $"{user.Name} {chatText}");
        if (team.Members[user.UId].IsLeader) Promote(call, remaining, remaining.Members.Values.MaxBy(member => member.WeeklyHeartCount)!);
    }

    public static void Promote(TeamCall call, Team team, TeamMember leader)
    {
        foreach (var member in team.Members.Values.Where(member => member.IsLeader))
            call.Write(false, "team_list", team.UId, "members", member.UserId, "is_leader");
        call.Write(true, "team_list", team.UId, "members", leader.UserId, "is_leader");
        Chat.Add(call, team, call.UserOf(leader.UserId), ChatType.System, $"{leader.UserName} leads the team now.");
    }

    /// <summary>Deletes the player's pending request to join a team.</summary>
    public static void DeleteJoinRequest(TeamCall call, User user)
    {
        if (user.PendingTeamId.Length == 0) return;
        call.Write("", "user_list", user.UId, "pending_team_id");
        if (call.Read("team_list", user.PendingTeamId) is { Exists: true } team) Chat.RemoveAll(call, new Team().Update(team), user.UId, ChatType.JoinRequest);
    }

    private static void Delete(TeamCall call, Team team)
    {
        foreach (var request in Chat.Messages(call, team).Where(message => message.Type == ChatType.JoinRequest))
            call.Write("", "user_list", request.SenderId, "pending_team_id");
        call.Write(null, "team_list", team.UId);
        call.Write(null, "team_search_list", team.UId);
        call.Write(null, "chat_list", team.ChatId);
    }
}
