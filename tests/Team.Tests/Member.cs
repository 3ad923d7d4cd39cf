using HeartSystem;
using Tarnwick;
using VelModule.Badge;
using VelModule.TeamRef;
using VelModule.TeamRef.EntryProtocol;
using VovUzorudid.Store;

namespace Coppermere.Team.Tests;

/// <summary>A player with a separate game instance. All instances of a test run in turn on the test's thread.</summary>
internal sealed class Member : IDisposable
{
    private readonly Preferences _preferences = new();
    private readonly LocalDatabase _database;
    private readonly Village _village;
    private GameLoop _loop = new();

    public Member(Village village, string name)
    {
        PlayerParts.Connect();
        (_village, Name, _database) = (village, name, new(village.Tree));
        Start();
    }

    /// <summary>The player whose game instance is active.</summary>
    public static Member? Playing { get; private set; }

    public string Name { get; }

    /// <summary>Errors that are simulated for this player's requests.</summary>
    public Weather Weather { get; set; }

    public int Calls { get; set; }

    /// <summary>The player can't reach the server.</summary>
    public bool IsAway { get; private set; }

    public string Id { get; private set; } = "";

    public User User => Look(() => TeamDBController.Instance.MyData);

    public VelModule.TeamRef.Team Team => Look(() => TeamDBController.Instance.TeamData);

    public IReadOnlyList<ChatMessage> Chats => Look(() => TeamDBController.Instance.Chats);

    public int Coins => Look(() => Wallet.GetItemCount(Items.Coin));

    public int Hearts => Look(() => MailBox.SavedHeartCount);

    public T Look<T>(Func<T> look)
    {
        Enter();
        return look();
    }

    /// <summary>Runs the work. Advances the time for all players until it is complete.</summary>
    public T Do<T>(Func<TeamDBController, Task<T>> work)
    {
        var running = Look(() => work(TeamDBController.Instance));
        _village.Pass(() => running.IsCompleted);
        return running.GetAwaiter().GetResult();
    }

    /// <summary>Repeats the work until the server answers.</summary>
    public DBErrorCode Insist(Func<TeamDBController, Task<DBResult>> work)
    {
        for (var tried = 0; tried < 50; tried++)
            if (Do(work).Error is not DBErrorCode.NoInternetConnection and var error) return error;
        throw new AssertionException($"{Name} gets no answer.");
    }

    public int BadgesAt(string path) => Look(() => BadgeManager.Instance.GetLastNodesCount(BadgeType.RedDot, path));

    /// <summary>Reports a won level. Repeats the report until the server answers.</summary>
    public void Win(int level, int stars = 3)
    {
        while (Do(_ => CommonAPI.RequestClearStage(Id, level, level, stars)) == ErrorCode.NetworkError)
        {
        }
    }

    public void Leave(bool isServerAway = true)
    {
        IsAway = isServerAway;
        Look(_database.Disconnect).GetAwaiter().GetResult();
    }

    public void Return()
    {
        IsAway = false;
        Enter();
        _database.Connect();
    }

    /// <summary>Restarts the player's game.</summary>
    /// <param name="before">Called before the new start.</param>
    public void Restart(Action? before = null)
    {
        Leave();
        TeamDBController.Instance.Clear();
        _loop.Dispose();
        _loop = new();
        Return();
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
        (Playing, Preferences.Current) = (this, _preferences);
        _loop.Enter();
    }

    private void Start()
    {
        Enter();
        new TeamClient(Name).Start(_database, Village.Address).GetAwaiter().GetResult();
        Id = UserIdManager.Instance.UserId!;
    }
}
