using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.TeamRushProtocol;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>
/// The player's team in a season in which teams compete for stars. Which season it is comes with the server's answers. In the
/// database the team's part in it can be followed, and, once that names a table, all teams of the table.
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
        GameLoop.Current.FrameQueue.Post(() => Delegate?.OnManagerCreated()); // who asks for the manager then finds it
        GameLoop.Current.App.Quitting += () => Delegate?.OnManagerDestroyed();
    }

    public static TeamRushManager Instance => GameLoop.Current.The<TeamRushManager>();

    /// <summary>May be there before the manager.</summary>
    public static ITeamRushDelegate? Delegate
    {
        get => GameLoop.Current.The<Screen>().Delegate;
        set => GameLoop.Current.The<Screen>().Delegate = value;
    }

    public TeamRushState State { get; private set; } = TeamRushState.Nothing;

    public TeamRushInfo RushInfo { get; private set; } = TeamRushInfo.Nothing;

    /// <summary>There is a season, and the database hasn't told yet how the team stands.</summary>
    public bool IsWaitForReceiveData { get; private set; }

    /// <summary>Told at once of another season or team, and of stars when it has been quiet for a while.</summary>
    public ThrottleAction<TeamRushState, TeamRushInfo> OnTeamRushInfoChanged { get; } = new(1);

    /// <summary>Asks how it stands.</summary>
    public async Task<ErrorCode> RequestGetTeamRushState(string userId) => (await _functions.Send(
        "TeamRush/getTeamRushState", Message.Build(builder => GetTeamRushStateReq.CreateGetTeamRushStateReq(builder, builder.CreateString(userId))))).Code;

    /// <summary>Collects the player's part of what his team has won.</summary>
    /// <returns>The number of the prize; -1 if the server doesn't say. Who has it already is told it again, with the code that says so.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("TeamRush/getReward", request);
        return (code, data is null ? -1 : GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    /// <summary>-1 for who takes no part.</summary>
    public int GetUserStarCount(string userId) => RushInfo.TeamInfo.Members.GetValueOrDefault(userId) is { IsExiled: false } member ? member.StarCount : -1;

    public bool IsEventRemainTime() => State.HasData && TeamDBController.FirebaseTimestampToDateTime(State.RushEndTime) > ServerTime.Instance.GetServerTime();

    /// <summary>Forgets how it stood. What is followed is followed on.</summary>
    public void Clear() => (State, RushInfo) = (TeamRushState.Nothing, TeamRushInfo.Nothing);

    private void SetState(TeamRushProtocol.TeamRushState state)
    {
        State = new(state);
        if (!FollowTeam()) Tell();
    }

    private void OnMyTeamDataChanged(User myData, Team myTeam)
    {
        if (FollowTeam()) RequestGetTeamRushState(myData.UId).Forget(); // whether he takes part may have changed too
    }

    /// <summary>That of today, in the season of today.</summary>
    /// <returns>Whether it is another one.</returns>
    private bool FollowTeam()
    {
        var teamId = TeamDBController.Instance.MyData.TeamId;
        var node = State.HasData && !string.IsNullOrWhiteSpace(teamId) ? Season("team_rush_team_infos").Child(teamId) : null;
        if (node == _team.Node) return false;
        _table.Follow(null);
        (RushInfo, IsWaitForReceiveData) = (TeamRushInfo.Nothing, node is not null);
        Tell();
        _team.Follow(node);
        return true;
    }

    private void OnTeamRushTeamInfoChanged(DataSnapshot child)
    {
        RushInfo = RushInfo with { TeamInfo = RushInfo.TeamInfo.Update(child) };
        var table = RushInfo.TeamInfo.TableId is { Length: > 0 } id && State.HasData ? Season("team_rush_tables").Child(id) : null;
        if (table != _table.Node)
        {
            RushInfo = RushInfo with { TableInfo = TeamRushInfo.Nothing.TableInfo };
            _table.Follow(table);
            if (table is not null) return; // it is told with what stands there
        }
        TellSoon();
    }

    private void OnTeamRushTableChanged(DataSnapshot child)
    {
        RushInfo = RushInfo with { TableInfo = RushInfo.TableInfo.Update(child) };
        TellSoon();
    }

    private DatabaseReference Season(string kind) => TeamDBController.Instance.GetRootRef().Child(kind).Child(State.RushSeasonUId);

    private void Tell() => OnTeamRushInfoChanged.InvokeImmediately(State, RushInfo);

    private void TellSoon()
    {
        IsWaitForReceiveData = false;
        OnTeamRushInfoChanged.ThrottleInvoke(State, RushInfo);
    }

    private sealed class Screen
    {
        public ITeamRushDelegate? Delegate { get; set; }
    }
}
