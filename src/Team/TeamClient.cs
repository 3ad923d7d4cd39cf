using HeartSystem;
using Tarnwick;
using VelModule.Badge;
using VelModule.Network;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>Starts what a player needs to be in a team, and answers for his game what the parts of it ask. Whoever shows teams begins here.</summary>
/// <param name="userName">What others call him, until he chooses another name.</param>
public sealed class TeamClient(string userName) : ITeamDelegate, ITeamDataSource, IStarRushDataSource
{
    private const float BetweenLooks = 30; // seconds, at the network
    private const int HeartRequestHours = 4; // until he can ask again

    private static readonly TimerType HeartRequestTimer = new(1, "HeartRequest");

    string ITeamDataSource.DefaultUserName => userName;

    /// <param name="database">Holds the teams.</param>
    /// <param name="url">The address of their server.</param>
    /// <exception cref="IOException">The player is new, and the database doesn't answer. It can be tried again.</exception>
    public async Task Start(IRealtimeDatabase database, string url)
    {
        TeamDatabase.Instance = database;
        await UserIdManager.Instance.LoadUserId();
        UserIdManager.Instance.ConfirmUserId();
        CloudFunctions.Instance.Url = url;
        TimerManager.Instance.Initialize(new StoredTimers("TEAM_TIMER_"));
        StarRushManager.Instance.DataSource = this;
        _ = (TeamChestManager.Instance, TeamRushManager.Instance, Singleton<TeamGifts>.Instance); // they hear of what the first answers tell
        LevelJournal.Current.Subject.SubscribeSubjects(Singleton<LevelReports>.Instance);
        TeamDBController.Instance.Initialize(this, this);
        GlobalNetworkChecker.SetCheckerWithHttpHead(url, reachableInterval: BetweenLooks);
    }

    /// <summary>Asks the team for lives.</summary>
    public static async Task<DBErrorCode> AskForHearts()
    {
        var me = TeamDBController.Instance.MyData;
        var (error, _) = await TeamDBController.Instance.RequestHeart(me.TeamId, me.Name, me.UId);
        if (error != DBErrorCode.None) return error;
        TimerManager.Instance.AddTimer(HeartRequestTimer, HeartRequestHours * 60);
        BadgeManager.Instance.RemoveBadge(BadgeType.RedDot, TeamDBController.RequestHeartPath);
        return error;
    }

    /// <summary>There is no screen yet that would have to be shown first.</summary>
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
