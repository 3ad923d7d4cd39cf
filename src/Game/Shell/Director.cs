using System.Net.NetworkInformation;
using HeartSystem;
using Tarnwick;
using Utility;
using VelModule.Utility;

namespace Custom;

/// <summary>Starts what the game needs, in its order, and looks after what goes on by itself.</summary>
public sealed class Director : SingletonComponent<Director>
{
    private readonly LowMemoryHandler _lowMemory = new();
    private RealtimePlaytimer? _playtimer;
    private double _lastUpdate; // in game time
    private float _playedSeconds; // since then

    /// <summary>What the pages need is there.</summary>
    public bool IsDirectorInitialized { get; private set; }

    /// <summary>The computer has a network. Whether anybody answers there is another question.</summary>
    public static bool IsNetworkOK => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>From 0 to just below <paramref name="max"/>, always the same on this device. Players are spread better by <see cref="UserUniqueIndex"/>.</summary>
    public static int GetUniqueIndex(int max) => Profile.VID.Sum(letter => letter) % max;

    /// <summary>What fails is logged, and the game starts without it.</summary>
    public async Task Initialize()
    {
        await Platform.InitAsync();
        Action[] steps = [GameLoop.Current.The<DeviceClock>().ContinueJourney, VersionNews.Current.Check, OpenStore, CountPlaytime, Tomorrow.Await, RememberVisits, CallPlayerBack, LogHelper.Initialize];
        await AsyncUtility.RunActions("Director.Initialize", steps, Take);
        LocalTimerManager.Initialize().Forget();
        IsDirectorInitialized = true;
    }

    protected override void OnUpdate()
    {
        _playedSeconds += Clock.RealDelta;
        if (!IsDirectorInitialized || Clock.Now - _lastUpdate < 1) return;
        _lastUpdate = Clock.Now;
        Guarded.Call(this, _ => HeartManager.UpdateTimer());
        Guarded.Call(this, _ => PiggyBankManager.UpdateTimer());
        _lowMemory.Look();
        AddPlayedSeconds();
    }

    private static Task Take(Action step, IProgress<float> progress)
    {
        step();
        return Task.CompletedTask;
    }

    // What was paid for earlier is delivered at once.
    private static void OpenStore() => Tallyman.Initialize(new LocalStore(new PurchaseSheet())).Forget();

    private void CountPlaytime()
    {
        _playtimer = new();
        World.App.Paused += () =>
        {
            AddPlayedSeconds();
            _playtimer.Save();
        };
    }

    private void RememberVisits() => World.App.Paused += Gift.RememberVisit;

    private void CallPlayerBack()
    {
        World.App.Paused += () => AlarmManager.ToggleAlarms(true);
        World.App.Resumed += () => AlarmManager.ToggleAlarms(false);
    }

    private void AddPlayedSeconds()
    {
        _playtimer?.Update(_playedSeconds);
        _playedSeconds = 0;
    }
}
