using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef.Servers;

/// <summary>What members say to each other, and the lives that they ask for and give. Whatever comes twice, since an answer was lost, counts once.</summary>
internal static class ChatFunctions
{
    private const int LongestMessage = 300;
    private const int MostHelpers = 5; // for one request

    private static readonly TimeSpan EchoTime = TimeSpan.FromSeconds(30); // in which the same words of the same member are the same message
    private static readonly TimeSpan HeartRequestTime = TimeSpan.FromHours(4); // until he can ask anew
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    public static byte[]? SendChatMessage(TeamCall call)
    {
        var request = SendChatMessageReq.GetRootAsSendChatMessageReq(call.Data);
        var (me, team, text) = (call.Me(request.SenderId), call.MyTeam(request.TeamId), request.Msg?.Trim() ?? "");
        TeamCall.Require(text.Length is > 0 and <= LongestMessage, ErrorCode.InappropriateParameter);
        var said = Chat.Messages(call, team).Find(
            message => message.SenderId == me.UId && message.Message == text && message.SendTime + EchoTime.TotalMilliseconds > call.Now)
            ?? Chat.Add(call, team, me, ChatType.Normal, text);
        return Message.Build(builder => SendChatMessageResp.CreateSendChatMessageResp(builder, said.SendTime, builder.CreateString(said.UId)));
    }

    public static byte[]? RequestHeart(TeamCall call)
    {
        var request = RequestHeartReq.GetRootAsRequestHeartReq(call.Data);
        var (me, team) = (call.Me(request.SenderId), call.MyTeam(request.TeamId));
        var asked = Chat.Messages(call, team).LastOrDefault(message => message.Type == ChatType.HeartRequest && message.SenderId == me.UId);
        if (asked is null || asked.SendTime + HeartRequestTime.TotalMilliseconds < call.Now)
        {
            Chat.RemoveOf(call, team, me.UId, ChatType.HeartRequest);
            asked = Chat.Add(call, team, me, ChatType.HeartRequest, "");
        }
        return Message.Build(builder => ReqeustHeartResp.CreateReqeustHeartResp(builder, asked.SendTime, builder.CreateString(asked.UId)));
    }

    public static byte[]? SendHeart(TeamCall call)
    {
        var request = SendHeartReq.GetRootAsSendHeartReq(call.Data);
        var (me, team) = (call.Me(request.UserId), call.MyTeam(request.TeamId));
        var asked = Chat.Find(call, team, request.MsgId, ChatType.HeartRequest);
        TeamCall.Require(asked.SenderId != me.UId, ErrorCode.InappropriateParameter);
        TeamCall.Require(!asked.Helpers.Contains(me.UId), ErrorCode.AlreadySendHeart);
        TeamCall.Require(asked.Helpers.Count < MostHelpers, ErrorCode.ReachMaxHeartSendCount);
        Chat.Write(call, team, asked with { Message = string.Join('|', [.. asked.Helpers, me.UId]) });
        Give(call, asked.SenderId, $"{asked.UId}-{me.UId}", RewardType.heart, 1, me.Name);
        CountHeart(call, team);
        return null;
    }

    public static byte[]? Report(TeamCall call)
    {
        var request = ReportChatReq.GetRootAsReportChatReq(call.Data);
        call.Me(request.UserId);
        var message = Chat.Find(call, call.MyTeam(request.TeamId), request.MsgId);
        call.Write(message.Message, "chat_reports", message.SenderId, message.UId, call.UserId);
        return null;
    }

    /// <summary>Puts something into a player's record, where he finds it.</summary>
    /// <param name="call">Into whose database it goes.</param>
    /// <param name="userId">The player who gets it.</param>
    /// <param name="id">Nobody gets two things with the same one.</param>
    /// <param name="type">What it is.</param>
    /// <param name="count">How many.</param>
    /// <param name="sender">The name of whoever it is from.</param>
    public static void Give(TeamCall call, string userId, string id, RewardType type, int count, string sender) =>
        call.Write(
            new JsonObject { ["type"] = (int)type, ["count"] = count, ["receive_time"] = call.Now, ["sender"] = sender }, "user_list", userId, "rewards", id);

    private static void CountHeart(TeamCall call, Team team)
    {
        var isNewWeek = team.HeartCountResetTime <= call.Now;
        if (isNewWeek)
        {
            foreach (var member in team.Members.Keys) call.Write(0, "team_list", team.UId, "members", member, "weekly_heart_count");
            call.Write(call.Now + (long)Week.TotalMilliseconds, "team_list", team.UId, "heart_count_reset_time");
        }
        call.Write((isNewWeek ? 0 : team.Members[call.UserId].WeeklyHeartCount) + 1, "team_list", team.UId, "members", call.UserId, "weekly_heart_count");
    }
}
