using System.Text.Json.Nodes;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef;

/// <summary>What the player tells of himself, says and gives.</summary>
public sealed partial class TeamDBController
{
    /// <summary>The player himself is known.</summary>
    public async Task<DBResult<User>> GetUser(string userId)
    {
        if (!IsAble) return new(DBErrorCode.NoInternetConnection, new());
        if (userId.Length > 0 && userId == MyData.UId) return new(MyData);
        var (error, data) = await Call("Team/getUser", Message.Build(builder => GetUserReq.CreateGetUserReq(builder, builder.CreateString(userId))));
        if (error == DBErrorCode.None && data is null) error = DBErrorCode.NoInternetConnection;
        return error == DBErrorCode.None ? new(User.Of(GetUserResp.GetRootAsGetUserResp(new(data)))) : new(error, new());
    }

    /// <summary>One for each id; null for whom nobody knows. Nothing at all if an id is empty, or there is no network.</summary>
    public async Task<IReadOnlyList<UserSimpleInfo?>?> GetUsers(IReadOnlyList<string> userIds)
    {
        if (!IsAble || userIds.Count == 0 || userIds.Any(string.IsNullOrEmpty)) return null;
        var (error, data) = await Call("Team/getUsers", Message.Build(builder => GetUsersReq.CreateGetUsersReq(
            builder, GetUsersReq.CreateUidsVector(builder, [.. userIds.Select(builder.CreateString)]))));
        if (error != DBErrorCode.None || data is null) return new UserSimpleInfo?[userIds.Count];
        var answer = GetUsersResp.GetRootAsGetUsersResp(new(data));
        return [.. userIds.Select((_, i) => i < answer.UsersLength ? answer.Users(i) : null)];
    }

    /// <summary>Makes a record for the player and follows it.</summary>
    public async Task<DBResult> CreateUser(string uid, string name)
    {
        var result = await AskToCreate(uid, name);
        return result.Error == DBErrorCode.None ? new(await SetMyUserRef(uid)) : result;
    }

    /// <summary>Makes a record for somebody else: for who tries things out.</summary>
    public async Task<DBResult<User>> CreateDummyUser(string uid, string name)
    {
        var (error, user) = ((await AskToCreate(uid, name)).Error, new User { Name = name, UId = uid });
        return error == DBErrorCode.None ? new(user) : new(error, new());
    }

    /// <summary>In the player's record, and then in his team.</summary>
    public async Task<DBResult> ChangeName(string userId, string userName)
    {
        if (!IsAble) return new(DBErrorCode.NoInternetConnection);
        if (string.IsNullOrWhiteSpace(userName) || userName.Length > User.LongestName) return new(DBErrorCode.InappropriateParameter);
        var change = await GetRootRef().Child("user_list").Child(userId).TryRunTransaction(value =>
        {
            value["name"] = userName;
            value["name_change_count"] = new DataSnapshot(userId, value).Child("name_change_count").ToInt32() + 1;
            return value;
        });
        if (!change.IsSuccess) return new(DBErrorCode.TransactionFail);
        var teamId = change.Snapshot?.Child("team_id").ToStr();
        if (string.IsNullOrWhiteSpace(teamId)) return new(DBErrorCode.None);
        var inTeam = await ChangeMember(teamId, userId, "user_name", userName);
        return new(inTeam.IsAborted ? DBErrorCode.TransactionFail : DBErrorCode.None);
    }

    /// <summary>Tells the others in the player's team.</summary>
    public async Task UpdateLevel(string userId, int level)
    {
        if (!IsAble) return;
        var teamId = (await GetRootRef().Child("user_list").Child(userId).Child("team_id").GetValue()).ToStr();
        if (!string.IsNullOrWhiteSpace(teamId)) await ChangeMember(teamId, userId, "level", level);
    }

    /// <summary>Takes away the rewards that the player has got. What has come since then stays.</summary>
    public async Task ClearRewards(string userId, IEnumerable<string> rewards)
    {
        if (!IsAble) return;
        foreach (var reward in rewards) await GetRootRef().Child("user_list").Child(userId).Child("rewards").Child(reward).RemoveValue();
    }

    /// <summary>The player has got what everybody gets for his first team.</summary>
    public async Task SetJoinRewarded(string userId)
    {
        if (IsAble) await GetRootRef().Child("user_list").Child(userId).Child("join_rewarded").SetValue(true);
    }

    public async Task<DBResult<ChatMessage>> SendChatMessage(string teamId, string sender, string senderId, string msg)
    {
        var (error, data) = await Call("Team/sendChatMessage", Message.Build(builder => SendChatMessageReq.CreateSendChatMessageReq(
            builder, builder.CreateString(teamId), builder.CreateString(senderId), builder.CreateString(msg))));
        if (error != DBErrorCode.None || data is null) return new(error, ChatMessage.Nothing);
        var answer = SendChatMessageResp.GetRootAsSendChatMessageResp(new(data));
        return new(new ChatMessage(answer.SendTime, answer.MsgId ?? "", sender, senderId, msg, ChatType.Normal));
    }

    /// <summary>Asks the team for lives. With its answer the game begins the time in which the player can't ask again.</summary>
    public async Task<DBResult<ChatMessage>> RequestHeart(string teamId, string sender, string senderId)
    {
        var (error, data) = await Call("Team/requestHeart", Message.Build(builder => RequestHeartReq.CreateRequestHeartReq(
            builder, builder.CreateString(teamId), builder.CreateString(senderId))));
        if (data is null) return new(error, ChatMessage.Nothing);
        var answer = ReqeustHeartResp.GetRootAsReqeustHeartResp(new(data));
        return new(error, new(answer.SendTime, answer.MsgId ?? "", sender, senderId, "", ChatType.Normal));
    }

    /// <param name="teamId">The team of both.</param>
    /// <param name="msgId">The message in which somebody asks for lives.</param>
    /// <param name="userId">The player's.</param>
    public Task<DBResult> SendHeart(string teamId, string msgId, string userId) => Ask("Team/sendHeart", Message.Build(builder =>
        SendHeartReq.CreateSendHeartReq(builder, builder.CreateString(teamId), builder.CreateString(msgId), builder.CreateString(userId))));

    /// <summary>Tells the makers of a message that nobody should have to read.</summary>
    public Task<DBResult> Report(string userId, string teamId, string msgId) => Ask("Team/report", Message.Build(builder =>
        ReportChatReq.CreateReportChatReq(builder, builder.CreateString(userId), builder.CreateString(teamId), builder.CreateString(msgId))));

    private Task<DBResult> AskToCreate(string uid, string name) =>
        Ask("Team/createUser", Message.Build(builder => CreateUserReq.CreateCreateUserReq(builder, builder.CreateString(uid), builder.CreateString(name))));

    /// <summary>Who isn't there any more is not brought back by it.</summary>
    private Task<TransactionCheckResult> ChangeMember(string teamId, string userId, string key, JsonNode value) =>
        GetRootRef().Child("team_list").Child(teamId).Child("members").Child(userId).TryRunTransaction(member =>
        {
            member[key] = value.DeepClone();
            return member;
        });
}
