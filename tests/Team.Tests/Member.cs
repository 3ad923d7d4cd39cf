using HeartSystem;
using Tarnwick;
using VelModule.Badge;
using VelModule.Network;
using VelModule.TeamRef;
using VelModule.TimeUtility;
using VovUzorudid.Store;

namespace Coppermere.Team.Tests;

/// <summary>A player with a game of his own. All games of a test take turns on its thread.</summary>
internal sealed class Member : ITeamDelegate, ITeamDataSource, IDisposable
{
    private static readonly TimerType Cooldown = new(1, "Cooldown");

    private readonly Preferences _preferences;
    private readonly LocalDatabase _database;
    private readonly Village _village;
    private GameLoop _loop;

    public Member(Village village, string name)
    {
        (_village, Name, _preferences, _database, _loop) = (village, name, new(), new(village.Tree), new());
        Start();
    }

    /// <summary>Whose game it is just now.</summary>
    public static Member? Playing { get; private set; }

    public string Name { get; }

    /// <summary>How his calls to the server fare.</summary>
    public Weather Weather { get; set; }

    public int Calls { get; set; }

    public bool IsAway { get; private set; }

    public string Id => Look(() => UserIdManager.Instance.UserId!);

    public User User => Look(() => TeamDBController.Instance.MyData);

    public VelModule.TeamRef.Team Team => Look(() => TeamDBController.Instance.TeamData);

    public IReadOnlyList<ChatMessage> Chats => Look(() => TeamDBController.Instance.Chats);

    public int Coins => Look(() => Wallet.GetItemCount(Items.Coin));

    public int Hearts => Look(() => MailBox.SavedHeartCount);

    string ITeamDataSource.DefaultUserName => Name;

    public T Look<T>(Func<T> look)
    {
        Enter();
        return look();
    }

    /// <summary>Time passes for all until it is done.</summary>
    public T Do<T>(Func<TeamDBController, Task<T>> work)
    {
        var running = Look(() => work(TeamDBController.Instance));
        _village.Pass(() => running.IsCompleted);
        return running.GetAwaiter().GetResult();
    }

    /// <summary>Does it again and again while nobody answers, as a player would.</summary>
    public DBErrorCode Insist(Func<TeamDBController, Task<DBResult>> work)
    {
        for (var tried = 0; tried < 50; tried++)
            if (Do(work).Error is not DBErrorCode.NoInternetConnection and var error) return error;
        throw new AssertionException($"{Name} gets no answer.");
    }

    public int BadgesAt(string path) => Look(() => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, path));

    /// <summary>Wins a level. If nobody hears of it, he tells it again.</summary>
    public void Win(int level, int stars = 3)
    {
        while (!Do(_ => CommonAPI.RequestClearStage(Id, level, level, stars)))
        {
        }
    }

    public void Leave()
    {
        IsAway = true;
        Look(_database.Disconnect).GetAwaiter().GetResult();
    }

    public void Return()
    {
        IsAway = false;
        Enter();
        _database.Connect();
    }

    /// <summary>Ends the game and opens it again.</summary>
    public void Restart()
    {
        Leave();
        Enter();
        TeamDBController.Instance.Clear();
        _loop.Dispose();
        _loop = new();
        IsAway = false;
        Start();
        _database.Connect();
    }

    public void Step(float seconds)
    {
        Enter();
        _loop.Step(seconds);
    }

    public void Dispose()
    {
        Enter();
        _loop.Dispose();
    }

    bool ITeamDelegate.NeedTutorial() => false;

    void ITeamDelegate.FinishTutorial()
    {
    }

    bool ITeamDelegate.IsAbleToRequestHeart() => true;

    TimerType ITeamDataSource.GetTeamRequestHeartCooltimeTimerType() => Cooldown;

    BadgeType ITeamDataSource.GetRequestHeartBadgeType() => BadgeType.RedDot;

    BadgeType ITeamDataSource.GetJoinRequestBadgeType() => BadgeType.RedDot;

    BadgeType ITeamDataSource.GetSendHeartBadgeType() => BadgeType.RedDot;

    private void Enter()
    {
        (Playing, Preferences.Current) = (this, _preferences);
        _loop.Enter();
    }

    private void Start()
    {
        Enter();
        TeamDatabase.Instance = _database;
        CloudFunctions.Instance.Url = Village.Address;
        TimerManager.Instance.Initialize(new StoredTimers("TIMER_"));
        _ = (StarRushManager.Instance, TeamChestManager.Instance, TeamRushManager.Instance, _loop.The<TeamGifts>());
        UserIdManager.Instance.LoadUserId().GetAwaiter().GetResult();
        UserIdManager.Instance.ConfirmUserId();
        TeamDBController.Instance.Initialize(this, this);
        GlobalNetworkChecker.SetCheckerWithHttpHead(Village.Address, maxTryCount: 2, tryInterval: 1, reachableInterval: 5);
    }
}
