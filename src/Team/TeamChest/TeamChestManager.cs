using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamChestProtocol;

namespace VelModule.TeamRef;

/// <summary>
/// The chest that the player's team fills with stars. The server's responses contain the id of the current chest; its content is read
/// from the database.
/// </summary>
public sealed class TeamChestManager
{
    private readonly CloudFunctions _functions = CloudFunctions.Instance;
    private readonly ChildFollower _chest;

    public TeamChestManager()
    {
        _chest = new(OnTeamChestChanged);
        TeamDBController.Instance.OnMyDataValueChanged.AddListener(OnMyTeamDataChanged);
        _functions.OnTeamChestStateChanged += SetState;
        OnTeamChestInfoChanged.AddListener((state, info) => Delegate?.OnTeamChestInfoChanged(state, info));
        // Called in the next frame, because the callback may use Instance, which is available only after this constructor.
        GameLoop.Current.FrameQueue.Post(() => Delegate?.OnManagerCreated());
        GameLoop.Current.App.Quitting += () => Delegate?.OnManagerDestroyed();
    }

    public static TeamChestManager Instance => GameLoop.Current.GetSingleton<TeamChestManager>();

    /// <summary>Can be set before the manager is created.</summary>
    public static ITeamChestDelegate? Delegate
    {
        get => GameLoop.Current.GetSingleton<DelegateHolder>().Delegate;
        set => GameLoop.Current.GetSingleton<DelegateHolder>().Delegate = value;
    }

    public TeamChestState State { get; private set; } = TeamChestState.Empty;

    /// <summary>Empty until the database has sent the data.</summary>
    public TeamChest CurrChestInfo { get; private set; } = new();

    /// <summary>There is a chest, but its data hasn't arrived yet.</summary>
    public bool WaitForReceiveData { get; private set; }

    /// <summary>Raised immediately for another chest or team; changes of stars are combined and raised with a delay.</summary>
    public ThrottleAction<TeamChestState, TeamChest> OnTeamChestInfoChanged { get; } = new(1);

    /// <summary>Sum of the levels of all members.</summary>
    public static int GetTeamScore() => TeamDBController.Instance.TeamData.Members.Values.Sum(member => member.Level);

    public static int GetTeamChestUserStarCount(TeamChest currChestInfo, string userId) => currChestInfo.Users.GetValueOrDefault(userId);

    /// <summary>Requests the current state of the team chest.</summary>
    public async Task<ErrorCode> RequestGetTeamChestState(string userId) => (await _functions.Send(
        "TeamChest/getTeamChestState", Message.Build(builder => GetTeamChestStateReq.CreateGetTeamChestStateReq(builder, builder.CreateString(userId))))).Code;

    /// <summary>Opens the chest.</summary>
    /// <returns>Index of the prize, or -1. If it was collected before, the index comes together with an error code.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("TeamChest/getReward", request);
        return (code, data is null ? -1 : GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    /// <summary>Resets the data, but keeps listening to the database.</summary>
    public void Clear() => (State, CurrChestInfo) = (TeamChestState.Empty with { LastGetTeamId = State.LastGetTeamId }, new());

    private void SetState(TeamChestProtocol.TeamChestState state)
    {
        State = new(state);
        if (!FollowChest()) NotifyNow();
    }

    private void OnMyTeamDataChanged(User myData, Team myTeam)
    {
        if (FollowChest() && _chest.Node is { } node) CheckTeamChestInfo(node, myData.UId).Forget();
    }

    /// <summary>Listens to the current chest of the player's current team.</summary>
    /// <returns>Whether the chest has changed.</returns>
    private bool FollowChest()
    {
        var teamId = TeamDBController.Instance.MyData.TeamId;
        var node = State.HasData && !string.IsNullOrWhiteSpace(teamId)
            ? TeamDBController.Instance.GetRootRef().Child("team_chest_tables").Child(State.CurrChestUId).Child(teamId)
            : null;
        if (node == _chest.Node) return false;
        (CurrChestInfo, WaitForReceiveData) = (new(), node is not null);
        NotifyNow();
        _chest.Follow(node);
        return true;
    }

    /// <summary>Requests the state from the server if the team has no chest yet. The server then creates one.</summary>
    private Task CheckTeamChestInfo(DatabaseReference node, string userId) => Retry.Run(async () =>
        (await node.GetValue()).Exists || await RequestGetTeamChestState(userId) != ErrorCode.NetworkError);

    private void OnTeamChestChanged(DataSnapshot child)
    {
        (CurrChestInfo, WaitForReceiveData) = (CurrChestInfo.Update(child), false);
        OnTeamChestInfoChanged.ThrottleInvoke(State, CurrChestInfo);
    }

    private void NotifyNow() => OnTeamChestInfoChanged.InvokeImmediately(State, CurrChestInfo);

    private sealed class DelegateHolder
    {
        public ITeamChestDelegate? Delegate { get; set; }
    }
}
