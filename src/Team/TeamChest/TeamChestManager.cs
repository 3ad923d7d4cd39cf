using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamChestProtocol;

namespace VelModule.TeamRef;

/// <summary>
/// The chest that the player's team fills with stars. Which one it is comes with the server's answers; how full it is can be
/// followed in the database.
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
        GameLoop.Current.FrameQueue.Post(() => Delegate?.OnManagerCreated()); // who asks for the manager then finds it
        GameLoop.Current.App.Quitting += () => Delegate?.OnManagerDestroyed();
    }

    public static TeamChestManager Instance => GameLoop.Current.The<TeamChestManager>();

    /// <summary>May be there before the manager.</summary>
    public static ITeamChestDelegate? Delegate
    {
        get => GameLoop.Current.The<Screen>().Delegate;
        set => GameLoop.Current.The<Screen>().Delegate = value;
    }

    public TeamChestState State { get; private set; } = TeamChestState.Nothing;

    /// <summary>Empty until the database has told it.</summary>
    public TeamChest CurrChestInfo { get; private set; } = new();

    /// <summary>There is a chest, and the database hasn't told yet how full it is.</summary>
    public bool WaitForReceiveData { get; private set; }

    /// <summary>Told at once of another chest or team, and of stars when it has been quiet for a while.</summary>
    public ThrottleAction<TeamChestState, TeamChest> OnTeamChestInfoChanged { get; } = new(1);

    /// <summary>The levels of all members together.</summary>
    public static int GetTeamScore() => TeamDBController.Instance.TeamData.Members.Values.Sum(member => member.Level);

    public static int GetTeamChestUserStarCount(TeamChest currChestInfo, string userId) => currChestInfo.Users.GetValueOrDefault(userId);

    /// <summary>Asks how it stands.</summary>
    public async Task<ErrorCode> RequestGetTeamChestState(string userId) => (await _functions.Send(
        "TeamChest/getTeamChestState", Message.Build(builder => GetTeamChestStateReq.CreateGetTeamChestStateReq(builder, builder.CreateString(userId))))).Code;

    /// <summary>Opens the chest.</summary>
    /// <returns>The number of what is in it; -1 if the server doesn't say. Who has opened it before is told it again, with the code that says so.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("TeamChest/getReward", request);
        return (code, data is null ? -1 : GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    /// <summary>Forgets how it stood. What is followed is followed on.</summary>
    public void Clear() => (State, CurrChestInfo) = (TeamChestState.Nothing with { LastGetTeamId = State.LastGetTeamId }, new());

    private void SetState(TeamChestProtocol.TeamChestState state)
    {
        State = new(state);
        if (!FollowChest()) Tell();
    }

    private void OnMyTeamDataChanged(User myData, Team myTeam)
    {
        if (FollowChest() && _chest.Node is { } node) CheckTeamChestInfo(node, myData.UId).Forget();
    }

    /// <summary>That of today, and of the player's team of today.</summary>
    /// <returns>Whether it is another one.</returns>
    private bool FollowChest()
    {
        var teamId = TeamDBController.Instance.MyData.TeamId;
        var node = State.HasData && !string.IsNullOrWhiteSpace(teamId)
            ? TeamDBController.Instance.GetRootRef().Child("team_chest_tables").Child(State.CurrChestUId).Child(teamId)
            : null;
        if (node == _chest.Node) return false;
        (CurrChestInfo, WaitForReceiveData) = (new(), node is not null);
        Tell();
        _chest.Follow(node);
        return true;
    }

    /// <summary>A team that has no chest yet gets one when the server is asked.</summary>
    private Task CheckTeamChestInfo(DatabaseReference node, string userId) => Retry.Run(async () =>
        (await node.GetValue()).Exists || await RequestGetTeamChestState(userId) != ErrorCode.NetworkError);

    private void OnTeamChestChanged(DataSnapshot child)
    {
        (CurrChestInfo, WaitForReceiveData) = (CurrChestInfo.Update(child), false);
        OnTeamChestInfoChanged.ThrottleInvoke(State, CurrChestInfo);
    }

    private void Tell() => OnTeamChestInfoChanged.InvokeImmediately(State, CurrChestInfo);

    private sealed class Screen
    {
        public ITeamChestDelegate? Delegate { get; set; }
    }
}
