/*
 * Handles requests to create players, look them up and mark them as connected. A handler decodes
 * its FlatBuffers request from the call's data, reads or writes the database through the same
 * call, and returns an encoded response, or null if there is nothing to send back. Player records
 * are stored under user_list by uid, and an empty team id means that the player has no team. The
 * private Write overloads encode the nested records for the lookups.
 */
using System.Text.Json.Nodes;
using Google.FlatBuffers;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Functions for the records of players.</summary>
internal static class UserFunctions
{
    public static byte[]? CreateUser(TeamCall call)
    {
        var request = CreateUserReq.GetRootAsCreateUserReq(call.Data);
        TeamCall.Require(TeamCall.IsName(request.Name), ErrorCode.InappropriateParameter);
        // Must come before the write, which would otherwise reset the team and the name change
        // count of an existing player.
        TeamCall.Require(!call.Read("user_list", request.Uid).Exists, ErrorCode.AlreadyExistUID);
        call.Write(
            new JsonObject
            {
                ["uid"] = request.Uid,
                ["name"] = request.Name,
                ["team_id"] = "",
                ["pending_team_id"] = "",
                ["join_rewarded"] = false,
                ["name_change_count"] = 0,
            },
            "user_list", request.Uid);
        return null;
    }

    public static byte[]? GetUser(TeamCall call)
    {
        var user = call.UserOf(GetUserReq.GetRootAsGetUserReq(call.Data).Uid);
        // FlatBuffers can't nest the building of objects, so strings and vectors are finished as
        // arguments before the response table is started.
        return Message.Build(builder => GetUserResp.CreateGetUserResp(
            builder,
            builder.CreateString(user.Name),
            builder.CreateString(user.UId),
            builder.CreateString(user.TeamId),
            builder.CreateString(user.PendingTeamId),
            user.IsFirstJoinRewarded,
            user.NameChangeCount,
            GetUserResp.CreateRewardsVector(builder, [.. user.Rewards.Select(reward => Write(builder, reward.Key, reward.Value))])));
    }

    /// <summary>Returns short records in the order of the ids. Unknown players get an empty record.</summary>
    public static byte[]? GetUsers(TeamCall call)
    {
        var request = GetUsersReq.GetRootAsGetUsersReq(call.Data);
        // Repeated ids give repeated records. Three ids of players in teams cost six database
        // reads, one for the player and one for the team each time.
        return Message.Build(builder => GetUsersResp.CreateGetUsersResp(
            builder, GetUsersResp.CreateUsersVector(builder, [.. Enumerable.Range(0, request.UidsLength).Select(i => Write(builder, call, request.Uids(i)))])));
    }

    public static byte[]? SetConnected(TeamCall call)
    {
        var me = call.Me(SetConnectedReq.GetRootAsSetConnectedReq(call.Data).UserId);
        // Stays empty for a player without a team, and nothing is written then.
        var path = "";
        if (me.TeamId.Length > 0)
        {
            // The response names the same node that the next line writes, so the two lists of
            // segments must stay equal.
            path = call.PathOf("team_list", me.TeamId, "members", me.UId, "connected");
            call.Write(true, "team_list", me.TeamId, "members", me.UId, "connected");
        }
        return Message.Build(builder => SetConnectedResp.CreateSetConnectedResp(builder, builder.CreateString(path)));
    }

    private static Offset<TeamProtocol.Reward> Write(FlatBufferBuilder builder, string id, Reward reward) => TeamProtocol.Reward.CreateReward(
        builder, builder.CreateString(id), reward.RewardType, reward.RewardCount, reward.ReceiveTime, builder.CreateString(reward.Sender));

    private static Offset<UserSimpleInfo> Write(FlatBufferBuilder builder, TeamCall call, string? userId)
    {
        var user = new User().Update(call.Read("user_list", userId));
        // Without a team, a default Team supplies the name and badge, so there is no lookup with
        // an empty id.
        var team = user.TeamId.Length > 0 ? new Team().Update(call.Read("team_list", user.TeamId)) : new();
        return UserSimpleInfo.CreateUserSimpleInfo(
            builder, builder.CreateString(user.Name), builder.CreateString(user.UId), builder.CreateString(user.TeamId),
            builder.CreateString(team.Name), team.BadgeIndex);
    }
}
