using System.Text.Json.Nodes;
using Tarnwick;
using VelModule.Network;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>
/// Client for the player's team. Follows the player's record, the team and its chat in the database, and sends requests to the server.
/// Does nothing until <see cref="Initialize"/> is called.
/// </summary>
public sealed partial class TeamDBController
{
    /// <summary>Level from which players should be able to use teams. The user interface has to check it.</summary>
    public const int OPEN_LEVEL = 23;

    private const float ThrottleSeconds = 1;

    private object _clientToken = new(); // replaced by Clear: calls that still have the old token stop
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

    public static TeamDBController Instance => GameLoop.Current.GetSingleton<TeamDBController>();

    public ThrottleAction<IReadOnlyList<ChatMessage>> OnMyChatValueChanged { get; } = new(ThrottleSeconds);

    public ThrottleAction<User, Team> OnMyDataValueChanged { get; } = new(ThrottleSeconds);

    /// <summary>Raised when there are rewards for the player.</summary>
    public ThrottleAction<User> OnRewardsValueChanged { get; } = new(ThrottleSeconds);

    /// <summary>Raised when the network state changes. Also passes false if the client couldn't start; the next connection starts it again.</summary>
    public ThrottleAction<bool> OnConnectionChanged { get; } = new(ThrottleSeconds);

    public ITeamDelegate Delegate => _delegate ?? throw NotInitialized();

    public ITeamDataSource DataSource => _dataSource ?? throw NotInitialized();

    public InitializeState InitState { get; private set; }

    /// <summary>The network is available.</summary>
    public bool IsConnected { get; private set; }

    /// <summary>Name of a test database. Empty for the real one.</summary>
    public string RootRefPath { get; private set; } = "";

    private bool CanRequest => IsConnected && InitState != InitializeState.NotInitialized;

    public static DateTime FirebaseTimestampToDateTime(long timestamp) => DateTime.UnixEpoch.AddMilliseconds(timestamp);

    public static long DateTimeToFirebaseTimestamp(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>Starts the client as soon as the player's id is confirmed and there is a network.</summary>
    public void Initialize(ITeamDelegate teamDelegate, ITeamDataSource dataSource, string? rootRefPath = null)
    {
        (_delegate, _dataSource) = (teamDelegate, dataSource);
        CloudFunctions.Instance.TestDBName = RootRefPath = rootRefPath?.ToUpperInvariant() ?? "";
        WaitForUserIdConfirmed(_clientToken).Forget();
    }

    /// <summary>Root of the team data in the database.</summary>
    public DatabaseReference GetRootRef() =>
        string.IsNullOrWhiteSpace(RootRefPath) ? TeamDatabase.Root : TeamDatabase.Root.Child("test_dbs").Child(RootRefPath);

    public bool NeedTutorial() => Delegate.NeedTutorial();

    public void FinishTutorial() => Delegate.FinishTutorial();

    /// <summary>Stops the client and resets its data. Listeners stay registered for the next start.</summary>
    public void Clear()
    {
        _clientToken = new();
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

    private static InvalidOperationException NotInitialized() => new("The team client hasn't been initialized.");

    private async Task WaitForUserIdConfirmed(object token)
    {
        if (!UserIdManager.Instance.IsUserIdConfirmed)
            await GameLoop.Current.Waits.Until(() => UserIdManager.Instance.IsUserIdConfirmed || token != _clientToken);
        if (token != _clientToken) return;
        _connection = await TeamDatabase.Instance.Watch(IRealtimeDatabase.Connected, OnFirebaseConnectionChanged);
        GlobalNetworkChecker.OnNetworkStateChanged += NetworkStateChanged;
    }

    private void NetworkStateChanged(bool reachable)
    {
        IsConnected = reachable;
        if (reachable && InitState == InitializeState.NotInitialized) InitInternal(_clientToken).Forget();
        else OnConnectionChanged.ThrottleInvoke(reachable);
    }

    /// <summary>Repeats steps that have failed while the database couldn't be reached.</summary>
    private void OnFirebaseConnectionChanged(JsonNode? isConnected)
    {
        if ((bool?)isConnected != true || !IsConnected) return;
        if (InitState == InitializeState.NotInitialized) InitInternal(_clientToken).Forget();
        else if (HasTeam()) SetConnected(MyData.UId).Forget();
        else FollowTeam().Forget();
    }

    private async Task InitInternal(object token)
    {
        Debugger.Verbose("teamdb debug initialize start");
        InitState = InitializeState.Initializing;
        var error = await SetMyUserRef(UserIdManager.Instance.UserId ?? "");
        if (token != _clientToken) return;
        if (error != DBErrorCode.None)
        {
            Debugger.Error($"Cannot start the team client: {error}");
            InitState = InitializeState.NotInitialized;
            OnConnectionChanged.ThrottleInvoke(false);
            return;
        }

        await FollowTeam();
        if (token != _clientToken) return;
        OnMyDataValueChanged.ThrottleInvoke(MyData, TeamData);
        InitState = InitializeState.Initialized;
        _timerListenerKey = TimerManager.Instance.AddListener(
            DataSource.GetTeamRequestHeartCooltimeTimerType(), TimerEventType.TimerEnd, (_, _) => SuggestHeartRequest());
        OnConnectionChanged.ThrottleInvoke(IsConnected);
        Debugger.Verbose("teamdb debug initialize end");
    }
}
