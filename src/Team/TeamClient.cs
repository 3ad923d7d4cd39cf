using HeartSystem;
using Tarnwick;
using VelModule.Badge;
using VelModule.Network;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>Connection between the team client and the game, and entry point for the user interface.</summary>
/// <param name="userName">Name of new players until they choose their own.</param>
public sealed class TeamClient(string userName) : ITeamDelegate, ITeamDataSource, IStarRushDataSource
{
    private const float NetworkCheckInterval = 30; // seconds
    private const int HeartRequestInterval = 4; // hours

    private static readonly TimerType HeartRequestTimer = new(1, "HeartRequest");

    string ITeamDataSource.DefaultUserName => userName;

    /// <summary>Starts the team client.</summary>
    /// <param name="database">Database with the teams.</param>
    /// <param name="url">Address of the team server.</param>
    /// <exception cref="IOException">The player is new, and the database can't be reached. The call can be repeated.</exception>
    public async Task Start(IRealtimeDatabase database, string url)
    {
        TeamDatabase.Instance = database;
        await UserIdManager.Instance.LoadUserId();
        UserIdManager.Instance.ConfirmUserId();
        CloudFunctions.Instance.Url = url;
        TimerManager.Instance.Initialize(new StoredTimers("TEAM_TIMER_"));
        StarRushManager.Instance.DataSource = this;
        // Creates these objects now, because they have to listen when the first response of the server arrives.
        _ = (TeamChestManager.Instance, TeamRushManager.Instance, Singleton<TeamGifts>.Instance);
        LevelJournal.Current.Subject.SubscribeSubjects(Singleton<LevelReports>.Instance);
        TeamDBController.Instance.Initialize(this, this);
        GlobalNetworkChecker.SetCheckerWithHttpHead(url, reachableInterval: NetworkCheckInterval);
    }

    /// <summary>Asks the team for lives.</summary>
    public static async Task<DBErrorCode> AskForHearts()
    {
        var me = TeamDBController.Instance.MyData;
        var (error, _) = await TeamDBController.Instance.RequestHeart(me.TeamId, me.Name, me.UId);
        if (error != DBErrorCode.None) return error;
        // During the waiting time, the server returns the earlier request, so the time doesn't start again.
        if (!TimerManager.Instance.IsRunning(HeartRequestTimer)) TimerManager.Instance.AddTimer(HeartRequestTimer, HeartRequestInterval * 60);
        BadgeManager.Instance.RemoveBadge(BadgeType.RedDot, TeamDBController.RequestHeartPath);
        return error;
    }

    /// <summary>There is no introduction to teams yet.</summary>
    bool ITeamDelegate.NeedTutorial() => false;

    void ITeamDelegate.FinishTutorial()
    {
    }

    bool ITeamDelegate.IsAbleToRequestHeart() => !HeartManager.IsFull;

    TimerType ITeamDataSource.GetTeamRequestHeartCooltimeTimerType() => HeartRequestTimer;

    BadgeType ITeamDataSource.GetRequestHeartBadgeType() => BadgeType.RedDot;

    BadgeType ITeamDataSource.GetJoinRequestBadgeType() => BadgeType.RedDot;

    BadgeType ITeamDataSource.GetSendHeartBadgeType() => BadgeType.RedDot;

    RewardInfo? IStarRushDataSource.GetRewardInfo(int index) =>
        TeamPrizes.At(index, TeamPrizes.StarRush) is { } coins ? new(RewardInfo.RewardType.Coin, coins) : null;
}
