using System.Text.Json.Nodes;
using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamProtocol;
using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef.Servers;

/// <summary>Functions for chat messages and requests for lives. A call that a client repeats after a lost response takes effect only once.</summary>
internal static class ChatFunctions
{
    private const int MaxMessageLength = 300;
    private const int MaxHelpers = 5; // number of lives that other members can give for one request

    private static readonly TimeSpan RepeatTime = TimeSpan.FromSeconds(30); // within this time, the same text counts as a repeated call
    private static readonly TimeSpan HeartRequestInterval = TimeSpan.FromHours(4);
    private static readonly TimeSpan Week = TimeSpan.FromDays(7);

    public static byte[]? SendChatMessage(TeamCall call)
    {
        var request = SendChatMessageReq.GetRootAsSendChatMessageReq(call.Data);
        var (me, team, text) = (call.Me(request.SenderId), call.MyTeam(request.TeamId), request.Msg?.Trim() ?? "");
        TeamCall.Require(text.Length is > 0 and <= MaxMessageLength, ErrorCode.InappropriateParameter);
        var sent = Chat.Messages(call, team).Find(
            message => message.SenderId == me.UId && message.Message == text && message.SendTime + RepeatTime.TotalMilliseconds > call.Now)
            ?? Chat.Add(call, team, me, ChatType.Normal, text);
        return Message.Build(builder => SendChatMessageResp.CreateSendChatMessageResp(builder, sent.SendTime, builder.CreateString(sent.UId)));
    }

    public static byte[]? RequestHeart(TeamCall call)
    {
        var request = RequestHeartReq.GetRootAsRequestHeartReq(call.Data);
        var (me, team) = (call.Me(request.SenderId), call.MyTeam(request.TeamId));
        var heartRequest = Chat.Messages(call, team).LastOrDefault(message => message.Type == ChatType.HeartRequest && message.SenderId == me.UId);
        if (heartRequest is null || heartRequest.SendTime + HeartRequestInterval.TotalMilliseconds < call.Now)
        {
            Chat.RemoveAll(call, team, me.UId, ChatType.HeartRequest);
            heartRequest = Chat.Add(call, team, me, ChatType.HeartRequest, "");
        }
        return Message.Build(builder =>
            ReqeustHeartResp.CreateReqeustHeartResp(builder, heartRequest.SendTime, builder.CreateString(heartRequest.UId)));
    }

    public static byte[]? SendHeart(TeamCall call)
    {
        var request = SendHeartReq.GetRootAsSendHeartReq(call.Data);
        var (me, team) = (call.Me(request.UserId), call.MyTeam(request.TeamId));
        var heartRequest = Chat.Find(call, team, request.MsgId, ChatType.HeartRequest);
        TeamCall.Require(heartRequest.SenderId != me.UId, ErrorCode.InappropriateParameter);
        TeamCall.Require(!heartRequest.Helpers.Contains(me.UId), ErrorCode.AlreadySendHeart);
        TeamCall.Require(heartRequest.Helpers.Count < MaxHelpers, ErrorCode.ReachMaxHeartSendCount);
        Chat.Write(call, team, heartRequest with { Message = string.Join('|', [.. heartRequest.Helpers, me.UId]) });
        Give(call, heartRequest.SenderId, $"{heartRequest.UId}-{me.UId}", RewardType.heart, 1, me.Name);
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

    /// <summary>Adds a reward to a player's record. The player receives it from there.</summary>
    /// <param name="userId">Player who gets the reward.</param>
    /// <param name="id">Unique id of the reward. A second reward with the same id replaces the first.</param>
    /// <param name="sender">Name of the giver.</param>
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
