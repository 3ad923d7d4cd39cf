using System.Text.Json.Nodes;
using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef;

/// <summary>Changes to the player's own data, chat messages and gifts of lives.</summary>
public sealed partial class TeamDBController
{
    /// <summary>Returns a player's data. Data of the current player is returned without a request.</summary>
    public async Task<DBResult<User>> GetUser(string userId)
    {
        if (!CanRequest) return new(DBErrorCode.NoInternetConnection, new());
        if (userId.Length > 0 && userId == MyData.UId) return new(MyData);
        var (error, data) = await Call("Team/getUser", Message.Build(builder => GetUserReq.CreateGetUserReq(builder, builder.CreateString(userId))));
        if (error == DBErrorCode.None && data is null) error = DBErrorCode.NoInternetConnection;
        return error == DBErrorCode.None ? new(User.Of(GetUserResp.GetRootAsGetUserResp(new(data)))) : new(error, new());
    }

    /// <summary>Returns an entry for each id. All entries are null after an error. Returns null without a network, without ids, or if an id is empty.</summary>
    public async Task<IReadOnlyList<UserSimpleInfo?>?> GetUsers(IReadOnlyList<string> userIds)
    {
        if (!CanRequest || userIds.Count == 0 || userIds.Any(string.IsNullOrEmpty)) return null;
        var (error, data) = await Call("Team/getUsers", Message.Build(builder => GetUsersReq.CreateGetUsersReq(
            builder, GetUsersReq.CreateUidsVector(builder, [.. userIds.Select(builder.CreateString)]))));
        if (error != DBErrorCode.None || data is null) return new UserSimpleInfo?[userIds.Count];
        var response = GetUsersResp.GetRootAsGetUsersResp(new(data));
        return [.. userIds.Select((_, i) => i < response.UsersLength ? response.Users(i) : null)];
    }

    /// <summary>Creates the player's record and starts to listen for its changes.</summary>
    public async Task<DBResult> CreateUser(string uid, string name)
    {
        var result = await RequestNewUser(uid, name);
        return result.Error == DBErrorCode.None ? new(await SetMyUserRef(uid)) : result;
    }

    /// <summary>Creates a record for another player. Only for tests.</summary>
    public async Task<DBResult<User>> CreateDummyUser(string uid, string name)
    {
        var (error, user) = ((await RequestNewUser(uid, name)).Error, new User { Name = name, UId = uid });
        return error == DBErrorCode.None ? new(user) : new(error, new());
    }

    /// <summary>Changes the name in the player's record, and then in the team.</summary>
    public async Task<DBResult> ChangeName(string userId, string userName)
    {
        if (!CanRequest) return new(DBErrorCode.NoInternetConnection);
        if (string.IsNullOrWhiteSpace(userName) || userName.Length > User.MaxNameLength) return new(DBErrorCode.InappropriateParameter);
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

    /// <summary>Updates the player's level in the team.</summary>
    public async Task UpdateLevel(string userId, int level)
    {
        if (!CanRequest) return;
        var teamId = (await GetRootRef().Child("user_list").Child(userId).Child("team_id").GetValue()).ToStr();
        if (!string.IsNullOrWhiteSpace(teamId)) await ChangeMember(teamId, userId, "level", level);
    }

    /// <summary>Deletes the given rewards after the player has received them. Newer ones stay.</summary>
    public async Task ClearRewards(string userId, IEnumerable<string> rewards)
    {
        if (!CanRequest) return;
        foreach (var reward in rewards) await GetRootRef().Child("user_list").Child(userId).Child("rewards").Child(reward).RemoveValue();
    }

    /// <summary>Records that the player has received the reward for joining a team for the first time.</summary>
    public async Task SetJoinRewarded(string userId)
    {
        if (CanRequest) await GetRootRef().Child("user_list").Child(userId).Child("join_rewarded").SetValue(true);
    }

    public async Task<DBResult<ChatMessage>> SendChatMessage(string teamId, string sender, string senderId, string msg)
    {
        var (error, data) = await Call("Team/sendChatMessage", Message.Build(builder => SendChatMessageReq.CreateSendChatMessageReq(
            builder, builder.CreateString(teamId), builder.CreateString(senderId), builder.CreateString(msg))));
        if (error != DBErrorCode.None || data is null) return new(error, ChatMessage.Empty);
        var response = SendChatMessageResp.GetRootAsSendChatMessageResp(new(data));
        return new(new ChatMessage(response.SendTime, response.MsgId ?? "", sender, senderId, msg, ChatType.Normal));
    }

    /// <summary>Asks the team for lives. Afterwards, the caller must start the waiting time for the next request.</summary>
    public async Task<DBResult<ChatMessage>> RequestHeart(string teamId, string sender, string senderId)
    {
        var (error, data) = await Call("Team/requestHeart", Message.Build(builder => RequestHeartReq.CreateRequestHeartReq(
            builder, builder.CreateString(teamId), builder.CreateString(senderId))));
        if (data is null) return new(error, ChatMessage.Empty);
        var response = ReqeustHeartResp.GetRootAsReqeustHeartResp(new(data));
        return new(error, new(response.SendTime, response.MsgId ?? "", sender, senderId, "", ChatType.Normal));
    }

    /// <param name="teamId">Team of both players.</param>
    /// <param name="msgId">The message with the request for lives.</param>
    /// <param name="userId">The player's id.</param>
    public Task<DBResult> SendHeart(string teamId, string msgId, string userId) => Send("Team/sendHeart", Message.Build(builder =>
        SendHeartReq.CreateSendHeartReq(builder, builder.CreateString(teamId), builder.CreateString(msgId), builder.CreateString(userId))));

    /// <summary>Reports an offensive message to the game's makers.</summary>
    public Task<DBResult> Report(string userId, string teamId, string msgId) => Send("Team/report", Message.Build(builder =>
        ReportChatReq.CreateReportChatReq(builder, builder.CreateString(userId), builder.CreateString(teamId), builder.CreateString(msgId))));

    private Task<DBResult> RequestNewUser(string uid, string name) =>
        Send("Team/createUser", Message.Build(builder => CreateUserReq.CreateCreateUserReq(builder, builder.CreateString(uid), builder.CreateString(name))));

    /// <summary>Changes a value of a team member. Does nothing if the player is no longer a member.</summary>
    private Task<TransactionCheckResult> ChangeMember(string teamId, string userId, string key, JsonNode value) =>
        GetRootRef().Child("team_list").Child(teamId).Child("members").Child(userId).TryRunTransaction(member =>
        {
            member[key] = value.DeepClone();
            return member;
        });
}
