using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.StarRushProtocol;

namespace VelModule.TeamRef;

/// <summary>The player's state in the star rush. Every response of the server contains it, so this object must be created before the first request.</summary>
public sealed class StarRushManager
{
    private readonly CloudFunctions _functions = CloudFunctions.Instance;

    public StarRushManager()
    {
        _functions.OnStarRushStateChanged += StateChanged;
        _functions.OnStarRushTableChanged += RushTableChanged;
    }

    public static StarRushManager Instance => GameLoop.Current.GetSingleton<StarRushManager>();

    /// <summary>User interface of the event. Null if there is none.</summary>
    public IStarRushDelegate? Delegate { get; set; }

    /// <summary>Provides the prizes of the event. Set by <see cref="TeamClient.Start"/>.</summary>
    public IStarRushDataSource? DataSource { get; set; }

    /// <summary>Null until the server has sent the state.</summary>
    public StarRushState? State { get; private set; }

    /// <summary>The ranking table in which the player competes. Null if there is none.</summary>
    public StarRushTable? CurrStarRush { get; private set; }

    public ThrottleAction<StarRushTable?> OnStarRushTableChanged { get; } = new(1);

    /// <summary>The player's row in the ranking table. Null if the player isn't in one.</summary>
    public StarRushUser? MyData => CurrStarRush?.RowOf(UserIdManager.Instance.UserId);

    public bool NeedTutorial() => Delegate?.NeedTutorial() == true;

    public void FinishTutorial() => Delegate?.FinishTutorial();

    /// <param name="index">Index from <see cref="RequestGetReward"/>.</param>
    public RewardInfo? GetRewardInfo(int index) => DataSource?.GetRewardInfo(index);

    /// <summary>Requests the player's current state in the star rush.</summary>
    /// <param name="userId">The player's id.</param>
    /// <param name="withUsers">Includes the other players in the ranking table.</param>
    /// <param name="clearRushTable">Discards the stored ranking table before the response is read, so that the two aren't merged.</param>
    public async Task<ErrorCode> RequestGetCurrentStarRush(string userId, bool withUsers, bool clearRushTable)
    {
        var request = Message.Build(builder => GetCurrentStarRushReq.CreateGetCurrentStarRushReq(builder, builder.CreateString(userId), withUsers));
        return (await _functions.Send("StarRush/getCurrentRush", request, (_, code, _) =>
        {
            if (code == ErrorCode.None && clearRushTable) SetTable(null);
        })).Code;
    }

    /// <summary>Collects the player's prize.</summary>
    /// <returns>Index of the prize, or -1.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("StarRush/getReward", request);
        if (code != ErrorCode.None || data is null) return (code, -1);
        SetTable(CurrStarRush?.WithRewarded(userId));
        return (code, GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    public void Clear() => (State, CurrStarRush) = (null, null);

    private void StateChanged(StarRushProtocol.StarRushState state) => State = new(state, prevRanking: State?.CurrRanking ?? 0);

    private void RushTableChanged(StarRushProtocol.StarRushTable table)
    {
        var before = MyData?.StarCount;
        CurrStarRush = (CurrStarRush ?? new()).Update(table);
        if (before is null || MyData?.StarCount == before) State = State is null ? null : State with { PrevRanking = -1 };
        SetTable(MyData is null ? null : CurrStarRush);
    }

    private void SetTable(StarRushTable? table)
    {
        CurrStarRush = table;
        OnStarRushTableChanged.ThrottleInvoke(table);
    }
}
