using VelModule.TeamRef.EntryProtocol;
using VelModule.TeamRef.StarRushProtocol;

namespace VelModule.TeamRef;

/// <summary>
/// The player in the star rush. The server counts and ranks; what it says of it comes with its answers, whatever was asked. So
/// this one has to be there before.
/// </summary>
public sealed class StarRushManager
{
    private readonly CloudFunctions _functions = CloudFunctions.Instance;

    public StarRushManager()
    {
        _functions.OnStarRushStateChanged += StateChanged;
        _functions.OnStarRushTableChanged += RushTableChanged;
    }

    public static StarRushManager Instance => GameLoop.Current.The<StarRushManager>();

    /// <summary>Whoever shows the star rush, if anybody does.</summary>
    public IStarRushDelegate? Delegate { get; set; }

    /// <summary>Whoever starts the client gives it.</summary>
    public IStarRushDataSource? DataSource { get; set; }

    /// <summary>Null until the server has said how it stands.</summary>
    public StarRushState? State { get; private set; }

    /// <summary>The player's table; null while he has none.</summary>
    public StarRushTable? CurrStarRush { get; private set; }

    public ThrottleAction<StarRushTable?> OnStarRushTableChanged { get; } = new(1);

    /// <summary>The player's row.</summary>
    public StarRushUser? MyData => CurrStarRush?.RowOf(UserIdManager.Instance.UserId);

    public bool NeedTutorial() => Delegate?.NeedTutorial() == true;

    public void FinishTutorial() => Delegate?.FinishTutorial();

    /// <param name="index">The number that <see cref="RequestGetReward"/> has told.</param>
    public RewardInfo? GetRewardInfo(int index) => DataSource?.GetRewardInfo(index);

    /// <summary>Asks how it stands.</summary>
    /// <param name="userId">The player's.</param>
    /// <param name="withUsers">Also about all others in his table.</param>
    /// <param name="clearRushTable">What is known of the table is forgotten when the answer comes.</param>
    public async Task<ErrorCode> RequestGetCurrentStarRush(string userId, bool withUsers, bool clearRushTable)
    {
        var request = Message.Build(builder => GetCurrentStarRushReq.CreateGetCurrentStarRushReq(builder, builder.CreateString(userId), withUsers));
        return (await _functions.Send("StarRush/getCurrentRush", request, (_, code, _) =>
        {
            if (code == ErrorCode.None && clearRushTable) Show(null);
        })).Code;
    }

    /// <summary>Collects the player's prize.</summary>
    /// <returns>The number of the prize; -1 if there is none.</returns>
    public async Task<(ErrorCode Code, int RewardIndex)> RequestGetReward(string userId)
    {
        var request = Message.Build(builder => GetRewardReq.CreateGetRewardReq(builder, builder.CreateString(userId)));
        var (_, code, data) = await _functions.Send("StarRush/getReward", request);
        if (code != ErrorCode.None || data is null) return (code, -1);
        Show(CurrStarRush?.WithRewarded(userId));
        return (code, GetRewardResp.GetRootAsGetRewardResp(new(data)).RewardIndex);
    }

    public void Clear() => (State, CurrStarRush) = (null, null);

    private void StateChanged(StarRushProtocol.StarRushState state) => State = new(state, prevRanking: State?.CurrRanking ?? 0);

    private void RushTableChanged(StarRushProtocol.StarRushTable table)
    {
        var before = MyData?.StarCount;
        CurrStarRush = (CurrStarRush ?? new()).Update(table);
        if (before is null || MyData?.StarCount == before) State = State is null ? null : State with { PrevRanking = -1 };
        Show(MyData is null ? null : CurrStarRush);
    }

    private void Show(StarRushTable? table)
    {
        CurrStarRush = table;
        OnStarRushTableChanged.ThrottleInvoke(table);
    }
}
