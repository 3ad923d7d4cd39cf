using VelModule.TeamRef.TeamProtocol;

namespace VelModule.TeamRef;

/// <summary>The player's own record.</summary>
public sealed partial class TeamDBController
{
    private const string FirstInstallKey = "CheckFirstInstallForStarRush_"; // key prefix for each database; the value is 1 after the first start with it

    private ChildListener? _myUser;

    /// <summary>Task of the last call of <see cref="SetConnected"/>.</summary>
    public Task Presence { get; private set; } = Task.CompletedTask;

    /// <summary>Data of the player. Empty until the record is loaded.</summary>
    public User MyData { get; private set; } = new();

    /// <summary>Whether the player has chosen a name.</summary>
    public bool IsMyUserExist() => !string.IsNullOrWhiteSpace(MyData.Name) && (MyData.Name != DataSource.DefaultUserName || MyData.NameChangeCount != 0);

    /// <summary>Loads the player's record and starts to listen for its changes. Creates the record of a new player.</summary>
    public async Task<DBErrorCode> SetMyUserRef(string userId)
    {
        var token = _clientToken;
        var error = DBErrorCode.NoInternetConnection;
        var isDone = await Retry.Run(async () =>
        {
            if (_myUser is not null || token != _clientToken) return true;
            (error, var user) = await GetUser(userId);
            if (error == DBErrorCode.NotExistUserID)
            {
                await RequestNewUser(userId, DataSource.DefaultUserName);
                (error, user) = await GetUser(userId);
            }
            if (error != DBErrorCode.None) return false;
            error = DBErrorCode.NoInternetConnection; // result if the next line can't reach the database
            if (token == _clientToken) await FollowUser(user, token);
            return true;
        });
        return isDone ? DBErrorCode.None : error;
    }

    /// <summary>Shows the player as online to other players until the connection ends.</summary>
    public Task SetConnected(string userId) => Presence = Retry.Run(async () =>
    {
        if (!CanRequest) return true;
        var (error, data) = await Call(
            "Team/setConnected", Message.Build(builder => SetConnectedReq.CreateSetConnectedReq(builder, builder.CreateString(userId))));
        if (error == DBErrorCode.NoInternetConnection) return false;
        if (error != DBErrorCode.None || data is null) return true;
        var path = SetConnectedResp.GetRootAsSetConnectedResp(new(data)).ConnectedRefPath;
        if (!string.IsNullOrWhiteSpace(path)) await TeamDatabase.Instance.RemoveOnDisconnect(path);
        return true;
    });

    private async Task FollowUser(User user, object token)
    {
        var node = GetRootRef().Child("user_list").Child(user.UId);
        if (Preferences.Current.GetInt(FirstInstallKey + RootRefPath) == 0)
        {
            await node.Child("rush_table_id").RemoveValue();
            PreferenceSaver.Set(FirstInstallKey + RootRefPath, true);
        }
        MyData = user;
        var listener = await ChildListener.Listen(node, OnMyDataChanged);
        if (_myUser is null && token == _clientToken) _myUser = listener;
        else listener.Dispose();
    }

    private void OnMyDataChanged(DataSnapshot child)
    {
        if (child.Key == "utime") return;
        Debugger.Verbose($"teamdb debug OnMyDataChanged {child.Key}");
        MyData = MyData.Update(child);
        if (child.Key == "team_id") FollowTeam().Forget();
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
        if (MyData.Rewards.Count > 0) OnRewardsValueChanged.ThrottleInvoke(MyData);
    }
}
