using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Functions for joining, leading and leaving a team.</summary>
internal static class MemberFunctions
{
    private static readonly TimeSpan BanTime = TimeSpan.FromDays(1);

    /// <summary>Adds the player to an open team. For a closed team, a request is sent to its leader.</summary>
    public static byte[]? JoinTeam(TeamCall call)
    {
        var request = JoinTeamReq.GetRootAsJoinTeamReq(call.Data);
        var (me, team) = (call.Me(request.UserId), call.TeamOf(request.TeamId));
        TeamCall.Require(me.TeamId.Length == 0, ErrorCode.AlreadyHasJoinedTeam);
        TeamCall.Require(request.UserLevel >= team.MinLevel, ErrorCode.LevelIsNotEnough);
        TeamCall.Require(team.Members.Count < team.MaxMemberCount, ErrorCode.TeamIsFull);
        TeamCall.Require(call.Read("team_kicked", team.UId, me.UId).ToInt64() <= call.Now, ErrorCode.KickMemberID);
        if (!team.IsClosed)
        {
            Membership.Add(call, team, me, request.UserLevel, "has joined.");
            return null;
        }

        TeamCall.Require(me.PendingTeamId != team.UId, ErrorCode.PendingJoinRequest);
        Membership.DeleteJoinRequest(call, me);
        call.Write(team.UId, "user_list", me.UId, "pending_team_id");
        Chat.Add(call, team, me, ChatType.JoinRequest, $"{request.UserLevel}");
        return null;
    }

    public static byte[]? LeaveTeam(TeamCall call)
    {
        var request = LeaveTeamReq.GetRootAsLeaveTeamReq(call.Data);
        Membership.Remove(call, call.MyTeam(request.TeamId), call.Me(request.UserId), "has left.");
        return null;
    }

    public static byte[]? PromoteMember(TeamCall call)
    {
        var request = PromoteMemberReq.GetRootAsPromoteMemberReq(call.Data);
        call.Me(request.UserId);
        var team = call.LedTeam(request.TeamId);
        Membership.Promote(call, team, OtherMember(call, team, request.MemberId));
        return null;
    }

    /// <summary>Removes a member, who can't join this team again for a day.</summary>
    public static byte[]? KickMember(TeamCall call)
    {
        var request = KickMemberReq.GetRootAsKickMemberReq(call.Data);
        call.Me(request.UserId);
        var team = call.LedTeam(request.TeamId);
        var member = OtherMember(call, team, request.MemberId);
        call.Write(call.Now + (long)BanTime.TotalMilliseconds, "team_kicked", team.UId, member.UserId);
        Membership.Remove(call, team, call.UserOf(member.UserId), "was sent away.");
        return null;
    }

    public static byte[]? AcceptJoinRequest(TeamCall call)
    {
        var request = AcceptJoinRequestReq.GetRootAsAcceptJoinRequestReq(call.Data);
        var team = call.LedTeam(request.TeamId);
        var message = Chat.Find(call, team, request.MsgId, ChatType.JoinRequest);
        _ = int.TryParse(message.Message, out var level);
        Membership.Add(call, team, call.UserOf(message.SenderId), level, "has joined.");
        return null;
    }

    public static byte[]? DeclineJoinRequest(TeamCall call)
    {
        var request = DeclineJoinRequestReq.GetRootAsDeclineJoinRequestReq(call.Data);
        var team = call.LedTeam(request.TeamId);
        Membership.DeleteJoinRequest(call, call.UserOf(Chat.Find(call, team, request.MsgId, ChatType.JoinRequest).SenderId));
        return null;
    }

    private static TeamMember OtherMember(TeamCall call, Team team, string? memberId)
    {
        TeamCall.Require(memberId != call.UserId, ErrorCode.InappropriateParameter);
        return team.Members.GetValueOrDefault(memberId ?? "") ?? throw new RefusedException(ErrorCode.NotExistMemberID);
    }
}
