using HeartSystem;
using Tarnwick;
using VelModule.Badge;
using VelModule.TeamRef;
using VelModule.TeamRef.EntryProtocol;
using VovUzorudid.Store;

namespace Coppermere.Team.Tests;

/// <summary>A player with a separate game instance. All instances of a test run in turn on the test's thread.</summary>
internal sealed class TestPlayer : IDisposable
{
    private readonly Preferences _preferences = new();
    private readonly LocalDatabase _database;
    private readonly Simulation _simulation;
    private GameLoop _loop = new();

    public TestPlayer(Simulation simulation, string name)
    {
        PlayerParts.Connect();
        (_simulation, Name, _database) = (simulation, name, new(simulation.Tree));
        Start();
    }

    /// <summary>The player whose game instance is active.</summary>
    public static TestPlayer? Active { get; private set; }

    public string Name { get; }

    /// <summary>Error that is simulated for every third request of this player.</summary>
    public Fault Fault { get; set; }

    public int RequestCount { get; set; }

    /// <summary>The player can't reach the server.</summary>
    public bool IsServerUnreachable { get; private set; }

    public string Id { get; private set; } = "";

    public User User => InGame(() => TeamDBController.Instance.MyData);

    public VelModule.TeamRef.Team Team => InGame(() => TeamDBController.Instance.TeamData);

    public IReadOnlyList<ChatMessage> Chats => InGame(() => TeamDBController.Instance.Chats);

    public int Coins => InGame(() => Wallet.GetItemCount(Items.Coin));

    public int Hearts => InGame(() => MailBox.SavedHeartCount);

    /// <summary>Runs code in this player's game.</summary>
    public T InGame<T>(Func<T> code)
    {
        Enter();
        return code();
    }

    /// <summary>Runs a request. Advances the time of all games until the request is complete.</summary>
    public T Run<T>(Func<TeamDBController, Task<T>> request)
    {
        var task = InGame(() => request(TeamDBController.Instance));
        _simulation.AdvanceUntil(() => task.IsCompleted);
        return task.GetAwaiter().GetResult();
    }

    /// <summary>Repeats a request until the server responds.</summary>
    public DBErrorCode RunUntilAnswered(Func<TeamDBController, Task<DBResult>> request)
    {
        for (var attempt = 0; attempt < 50; attempt++)
            if (Run(request).Error is not DBErrorCode.NoInternetConnection and var error) return error;
        throw new AssertionException($"{Name} gets no response.");
    }

    public int BadgesAt(string path) => InGame(() => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, path));

    /// <summary>Reports a won level. Repeats the report until the server responds.</summary>
    public void Win(int level, int stars = 3)
    {
        while (Run(_ => CommonAPI.RequestClearStage(Id, level, level, stars)) == ErrorCode.NetworkError)
        {
        }
    }

    /// <summary>Disconnects the player from the database, and by default also from the server.</summary>
    public void Disconnect(bool alsoFromServer = true)
    {
        IsServerUnreachable = alsoFromServer;
        InGame(_database.Disconnect).GetAwaiter().GetResult();
    }

    public void Reconnect()
    {
        IsServerUnreachable = false;
        Enter();
        _database.Connect();
    }

    /// <summary>Restarts the player's game.</summary>
    /// <param name="before">Called before the new start.</param>
    public void Restart(Action? before = null)
    {
        Disconnect();
        TeamDBController.Instance.Clear();
        _loop.Dispose();
        _loop = new();
        Reconnect();
        before?.Invoke();
        Start();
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

    private void Enter()
    {
        (Active, Preferences.Current) = (this, _preferences);
        _loop.Enter();
    }

    private void Start()
    {
        Enter();
        new TeamClient(Name).Start(_database, Simulation.Address).GetAwaiter().GetResult();
        Id = UserIdManager.Instance.UserId!;
    }
}
