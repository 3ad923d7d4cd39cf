using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamRushProtocol;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>
/// The player's team in the team rush, in which teams compete for stars. The server's responses contain the current season. The data
/// of the team and of its competitors is read from the database.
/// </summary>
public sealed class TeamRushManager
{
    private readonly CloudFunctions _functions = CloudFunctions.Instance;
    private readonly ChildFollower _team;
    private readonly ChildFollower _table;

    public TeamRushManager()
    {
        (_team, _table) = (new(OnTeamRushTeamInfoChanged), new(OnTeamRushTableChanged));
        TeamDBController.Instance.OnMyDataValueChanged.AddListener(OnMyTeamDataChanged);
        _functions.OnTeamRushStateChanged += SetState;
        OnTeamRushInfoChanged.AddListener((state, info) => Delegate?.OnTeamRushInfoChanged(state, info));
        // Called in the next frame, because the callback may use Instance, which is available only after this constructor.
        GameLoop.Current.FrameQueue.Post(() => Delegate?.OnManagerCreated());
        GameLoop.Current.App.Quitting += () => Delegate?.OnManagerDestroyed();
    }

    public static TeamRushManager Instance => GameLoop.Current.GetSingleton<TeamRushManager>();

    /// <summary>Can be set before the manager is created.</summary>
    public static ITeamRushDelegate? Delegate
    {
        get => GameLoop.Current.GetSingleton<DelegateHolder>().Delegate;
        set => GameLoop.Current.GetSingleton<DelegateHolder>().Delegate = value;
    }

    public TeamRushState State { get; private set; } = TeamRushState.Empty;

    public TeamRushInfo RushInfo { get; private set; } = TeamRushInfo.Empty;

    /// <summary>There is a season, but the team's data hasn't arrived yet.</summary>
    public bool IsWaitForReceiveData { get; private set; }

    /// <summary>Raised immediately for another season or team; changes of stars are combined and raised with a delay.</summary>
    public ThrottleAction<TeamRushState, TeamRushInfo> OnTeamRushInfoChanged { get; } = new(1);

    /// <summary>Requests the current state of the team rush.</summary>
    public async Task<ErrorCode> RequestGetTeamRushState(string userId) => (await _functions.Send(
        "TeamRush/getTeamRushState", Message.Build(builder => GetTeamRushStateReq.CreateGetTeamRushStateReq(builder, builder.CreateString(userId))))).Code;

    /// <summary>Collects the player's share of the team's prize.</summary>
    /// <returns>Index of the prize, or -1. If it was collected before, the index comes together with an error code.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("TeamRush/getReward", request);
        return (code, data is null ? -1 : GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    /// <summary>Returns -1 if the player doesn't take part.</summary>
    public int GetUserStarCount(string userId) => RushInfo.TeamInfo.Members.GetValueOrDefault(userId) is { IsExiled: false } member ? member.StarCount : -1;

    public bool IsEventRemainTime() => State.HasData && TeamDBController.FirebaseTimestampToDateTime(State.RushEndTime) > ServerTime.Instance.GetServerTime();

    /// <summary>Resets the data, but keeps listening to the database.</summary>
    public void Clear() => (State, RushInfo) = (TeamRushState.Empty, TeamRushInfo.Empty);

    private void SetState(TeamRushProtocol.TeamRushState state)
    {
        State = new(state);
        if (!FollowTeam()) NotifyNow();
    }

    private void OnMyTeamDataChanged(User myData, Team myTeam)
    {
        if (FollowTeam()) RequestGetTeamRushState(myData.UId).Forget(); // the server may have excluded the player for leaving the previous team
    }

    /// <summary>Listens to the data of the player's current team in the current season.</summary>
    /// <returns>Whether the team or the season has changed.</returns>
    private bool FollowTeam()
    {
        var teamId = TeamDBController.Instance.MyData.TeamId;
        var node = State.HasData && !string.IsNullOrWhiteSpace(teamId) ? Season("team_rush_team_infos").Child(teamId) : null;
        if (node == _team.Node) return false;
        _table.Follow(null);
        (RushInfo, IsWaitForReceiveData) = (TeamRushInfo.Empty, node is not null);
        NotifyNow();
        _team.Follow(node);
        return true;
    }

    private void OnTeamRushTeamInfoChanged(DataSnapshot child)
    {
        RushInfo = RushInfo with { TeamInfo = RushInfo.TeamInfo.Update(child) };
        var table = RushInfo.TeamInfo.TableId is { Length: > 0 } id && State.HasData ? Season("team_rush_tables").Child(id) : null;
        if (table != _table.Node)
        {
            RushInfo = RushInfo with { TableInfo = TeamRushInfo.Empty.TableInfo };
            _table.Follow(table);
            if (table is not null) return; // listeners are notified when the table's data arrives
        }
        NotifyDelayed();
    }

    private void OnTeamRushTableChanged(DataSnapshot child)
    {
        RushInfo = RushInfo with { TableInfo = RushInfo.TableInfo.Update(child) };
        NotifyDelayed();
    }

    private DatabaseReference Season(string kind) => TeamDBController.Instance.GetRootRef().Child(kind).Child(State.RushSeasonUId);

    private void NotifyNow() => OnTeamRushInfoChanged.InvokeImmediately(State, RushInfo);

    private void NotifyDelayed()
    {
        IsWaitForReceiveData = false;
        OnTeamRushInfoChanged.ThrottleInvoke(State, RushInfo);
    }

    private sealed class DelegateHolder
    {
        public ITeamRushDelegate? Delegate { get; set; }
    }
}
