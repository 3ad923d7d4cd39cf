using System.Net.NetworkInformation;
using HeartSystem;
using Optimization;
using Tarnwick;
using Utility;
using VelModule.Utility;
using VovUzorudid.Social;

namespace Custom;

/// <summary>Goes on with the start behind the first picture: services first, then the steps of one list, in its order.</summary>
public sealed class Director
{
    private readonly RealtimePlaytimer _playtimer = new();
    private double _playedUntil = GameLoop.Current.Clock.RealNow;

    public static Director Instance => Singleton<Director>.Instance;

    /// <summary>What the pages need is there.</summary>
    public bool IsDirectorInitialized { get; private set; }

    /// <summary>The computer has a network. Whether anybody answers there is another question.</summary>
    public static bool IsNetworkOK => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// From 0 to just below <paramref name="max"/>, always the same on this device. Players are spread better by
    /// <see cref="UserUniqueIndex"/>.
    /// </summary>
    public static int GetUniqueIndex(int max) => Profile.VID.Sum(letter => letter) % max;

    /// <summary>What fails is logged, and the game starts without it.</summary>
    public async Task Initialize()
    {
        await Platform.InitAsync();
        Action[] steps =
        [
            QualitySettingHandler.Initialize,
            GameLoop.Current.The<DeviceClock>().ContinueJourney,
            VersionNews.Current.CheckSyncVersion,
            FollowPlayer,
            OpenStore,
            CountPlaytime,
            Tomorrow.Await,
            FollowEvents,
            RememberVisits,
            CallPlayerBack,
            LogHelper.Initialize,
        ];
        await AsyncUtility.RunActions("Director.Initialize", steps, Take);
        LocalTimerManager.Initialize().Forget();
        EverySecond.Do(
            HeartManager.UpdateTimer, PiggyBankManager.UpdateTimer, EventController.UpdateBadges, new LowMemoryHandler().Look, AddPlayedSeconds).Forget();
        IsDirectorInitialized = true;
    }

    private static Task Take(Action step, IProgress<float> progress)
    {
        step();
        return Task.CompletedTask;
    }

    private static void FollowPlayer()
    {
        FBHelper.InitializeFaceBook();
        World.Current.App.Resumed += FBHelper.InitializeFaceBook;
    }

    // What was paid for earlier is delivered at once.
    private static void OpenStore() => Tallyman.Initialize(new LocalStore(new PurchaseSheet())).Forget();

    private static void FollowEvents()
    {
        foreach (var one in EventController.ManagedEvents) one.Initialize();
    }

    private void CountPlaytime()
    {
        World.Current.App.Paused += () =>
        {
            AddPlayedSeconds();
            _playtimer.Save();
        };
    }

    private void RememberVisits() => World.Current.App.Paused += Gift.RememberVisit;

    private void CallPlayerBack()
    {
        World.Current.App.Paused += () => AlarmManager.ToggleAlarms(true);
        World.Current.App.Resumed += () => AlarmManager.ToggleAlarms(false);
    }

    private void AddPlayedSeconds()
    {
        var now = GameLoop.Current.Clock.RealNow;
        _playtimer.Update((float)(now - _playedUntil));
        _playedUntil = now;
    }
}
