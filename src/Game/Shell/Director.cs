using System.Net.NetworkInformation;
using HeartSystem;
using Optimization;
using Tarnwick;
using Utility;
using VelModule.Utility;
using VovUzorudid.Social;

namespace Custom;

/// <summary>Initializes the game behind the splash screen: first the platform services, then a list of steps in order.</summary>
public sealed class Director
{
    private readonly RealtimePlaytimer _playtimer = new();
    private double _playedUntil = GameLoop.Current.Clock.RealNow;

    public static Director Instance => Singleton<Director>.Instance;

    /// <summary>Everything that the pages need is initialized.</summary>
    public bool IsDirectorInitialized { get; private set; }

    /// <summary>The computer is connected to a network. Servers may still be unreachable.</summary>
    public static bool IsNetworkOK => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// Returns a number from 0 to <paramref name="max"/> - 1 that never changes on this device. <see cref="UserUniqueIndex"/>
    /// spreads players more evenly.
    /// </summary>
    public static int GetUniqueIndex(int max) => Profile.VID.Sum(letter => letter) % max;

    /// <summary>Initializes everything. Errors are logged, and the game starts anyway.</summary>
    public async Task Initialize()
    {
        await Platform.InitAsync();
        Action[] steps =
        [
            QualitySettingHandler.Initialize,
            GameLoop.Current.GetSingleton<DeviceClock>().RestoreTimeTravel,
            VersionMigration.Current.CheckSyncVersion,
            InitializeFacebook,
            OpenStore,
            CountPlaytime,
            Tomorrow.Start,
            InitializeEvents,
            TrackVisits,
            ScheduleReminders,
            LogHelper.Initialize,
        ];
        await AsyncUtility.RunActions("Director.Initialize", steps, RunStep);
        LocalTimerManager.Initialize().Forget();
        EverySecond.Do(
            HeartManager.UpdateTimer, PiggyBankManager.UpdateTimer, EventController.UpdateBadges, new LowMemoryHandler().Check, AddPlayedSeconds).Forget();
        IsDirectorInitialized = true;
    }

    private static Task RunStep(Action step, IProgress<float> progress)
    {
        step();
        return Task.CompletedTask;
    }

    private static void InitializeFacebook()
    {
        FBHelper.InitializeFaceBook();
        World.Current.App.Resumed += FBHelper.InitializeFaceBook;
    }

    // Opens the store, and delivers purchases that were paid for earlier.
    private static void OpenStore() => Tallyman.Initialize(new LocalStore(new PurchaseSheet())).Forget();

    private static void InitializeEvents()
    {
        foreach (var gameEvent in EventController.ManagedEvents) gameEvent.Initialize();
    }

    private void CountPlaytime()
    {
        World.Current.App.Paused += () =>
        {
            AddPlayedSeconds();
            _playtimer.Save();
        };
    }

    private void TrackVisits() => World.Current.App.Paused += Gift.RememberVisit;

    private void ScheduleReminders()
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
