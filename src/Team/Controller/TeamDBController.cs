using System.Text.Json.Nodes;
using Tarnwick;
using VelModule.Network;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>
/// The player in his team. It follows what the database knows of him, of his team and of its chat, and asks the server for
/// whatever he wants to do. Nothing begins by itself: the game says when.
/// </summary>
public sealed partial class TeamDBController
{
    /// <summary>The level from which on players may see teams.</summary>
    public const int OPEN_LEVEL = 23;

    private const float QuietSeconds = 1;

    private object _life = new(); // until the next Clear; what was begun in another one ends without a trace
    private IDisposable? _connection;
    private ITeamDelegate? _delegate;
    private ITeamDataSource? _dataSource;
    private int _timerListenerKey = -1;

    public enum InitializeState
    {
        NotInitialized,
        Initializing,
        Initialized,
    }

    public static TeamDBController Instance => GameLoop.Current.The<TeamDBController>();

    public ThrottleAction<IReadOnlyList<ChatMessage>> OnMyChatValueChanged { get; } = new(QuietSeconds);

    public ThrottleAction<User, Team> OnMyDataValueChanged { get; } = new(QuietSeconds);

    /// <summary>Something waits for the player.</summary>
    public ThrottleAction<User> OnRewardsValueChanged { get; } = new(QuietSeconds);

    /// <summary>False also when all tries to start have failed. With the next connection they begin again.</summary>
    public ThrottleAction<bool> OnConnectionChanged { get; } = new(QuietSeconds);

    public ITeamDelegate Delegate => _delegate ?? throw NotAsked();

    public ITeamDataSource DataSource => _dataSource ?? throw NotAsked();

    public InitializeState InitState { get; private set; }

    /// <summary>The player's network is there.</summary>
    public bool IsConnected { get; private set; }

    /// <summary>The name of a database for trying things out; empty for that of the players.</summary>
    public string RootRefPath { get; private set; } = "";

    private bool IsAble => IsConnected && InitState != InitializeState.NotInitialized;

    public static DateTime FirebaseTimestampToDateTime(long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static long DateTimeToFirebaseTimestamp(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Starts as soon as the player's id is confirmed and there is a network.</summary>
    public void Initialize(ITeamDelegate teamDelegate, ITeamDataSource dataSource, string? rootRefPath = null)
    {
        (_delegate, _dataSource) = (teamDelegate, dataSource);
        CloudFunctions.Instance.TestDBName = RootRefPath = rootRefPath?.ToUpperInvariant() ?? "";
        WaitForUserIdConfirmed(_life).Forget();
    }

    /// <summary>Where the teams are kept, in the database.</summary>
    public DatabaseReference GetRootRef() =>
        string.IsNullOrWhiteSpace(RootRefPath) ? TeamDatabase.Root : TeamDatabase.Root.Child("test_dbs").Child(RootRefPath);

    public bool NeedTutorial() => Delegate.NeedTutorial();

    public void FinishTutorial() => Delegate.FinishTutorial();

    /// <summary>Ends all, and forgets it. Whoever listens to the events hears of the next start too.</summary>
    public void Clear()
    {
        _life = new();
        GlobalNetworkChecker.OnNetworkStateChanged -= NetworkStateChanged;
        _connection?.Dispose();
        if (_timerListenerKey != -1) TimerManager.Instance.RemoveListener(DataSource.GetTeamRequestHeartCooltimeTimerType(), _timerListenerKey);
        SetMyTeamRefNull();
        _myUser?.Dispose();
        (_connection, _myUser, _timerListenerKey) = (null, null, -1);
        (InitState, IsConnected, RootRefPath) = (InitializeState.NotInitialized, false, "");
        (MyData, TeamData) = (new(), new());
        _chats.Clear();
        _cachedTeams.Clear();
        _joinableTeams.Clear();
    }

    private static InvalidOperationException NotAsked() => new("The client of teams hasn't been initialized.");

    private async Task WaitForUserIdConfirmed(object life)
    {
        if (!UserIdManager.Instance.IsUserIdConfirmed) await GameLoop.Current.Waits.Until(() => UserIdManager.Instance.IsUserIdConfirmed || life != _life);
        if (life != _life) return;
        _connection = await TeamDatabase.Instance.Watch(IRealtimeDatabase.Connected, OnFirebaseConnectionChanged);
        GlobalNetworkChecker.OnNetworkStateChanged += NetworkStateChanged;
    }

    private void NetworkStateChanged(bool reachable)
    {
        IsConnected = reachable;
        if (reachable && InitState == InitializeState.NotInitialized) InitInternal(_life).Forget();
        else OnConnectionChanged.ThrottleInvoke(reachable);
    }

    /// <summary>Makes good what has failed without the database.</summary>
    private void OnFirebaseConnectionChanged(JsonNode? isConnected)
    {
        if ((bool?)isConnected != true || !IsConnected) return;
        if (InitState == InitializeState.NotInitialized) InitInternal(_life).Forget();
        else if (HasTeam()) SetConnected(MyData.UId).Forget();
        else FollowTeam().Forget();
    }

    private async Task InitInternal(object life)
    {
        Debugger.Verbose("teamdb debug initialize start");
        InitState = InitializeState.Initializing;
        var error = await SetMyUserRef(UserIdManager.Instance.UserId ?? "");
        if (life != _life) return;
        if (error != DBErrorCode.None)
        {
            Debugger.Error($"The client of teams can't start: {error}");
            InitState = InitializeState.NotInitialized;
            OnConnectionChanged.ThrottleInvoke(false);
            return;
        }

        await FollowTeam();
        if (life != _life) return;
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
        InitState = InitializeState.Initialized;
        _timerListenerKey = TimerManager.Instance.AddListener(
            DataSource.GetTeamRequestHeartCooltimeTimerType(), TimerEventType.TimerEnd, (_, _) => SuggestHeartRequest());
        OnConnectionChanged.ThrottleInvoke(IsConnected);
        Debugger.Verbose("teamdb debug initialize end");
    }
}
