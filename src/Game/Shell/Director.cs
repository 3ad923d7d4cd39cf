using Coppermere.Storage;
using HeartSystem;
using Tarnwick;
using Utility;
using VelModule.Utility;
using Timer = Utility.Timer;

namespace Custom;

/// <summary>Starts what the game needs, in its order, and looks after what goes on by itself.</summary>
public sealed class Director : SingletonComponent<Director>
{
    /// <summary>Ends each day at midnight; whatever is daily listens to it.</summary>
    public const string TomorrowTimerKey = "TOMORROW_TIMER_KEY";

    private const string LastSyncVersionKey = "LAST_SYNC_VERSION_KEY";
    private const string OfOldHolidays = "BUNDLE_TIMER_KEY_holidaybundle";

    private readonly LowMemoryHandler _lowMemory = new();
    private RealtimePlaytimer? _playtimer;
    private double _lastUpdate; // in game time
    private float _playedSeconds; // since then

    /// <summary>What the pages need is there.</summary>
    public bool IsDirectorInitialized { get; private set; }

    /// <summary>The player comes from a very early version, and deserves thanks.</summary>
    public bool IsRenewalUpdate { get; private set; }

    /// <summary>There is news since the version that was played last.</summary>
    public bool NeedShowUpdatePopup { get; private set; }

    /// <summary>What fails is logged, and the game starts without it.</summary>
    public async Task Initialize()
    {
        await Platform.InitAsync();
        Action[] steps = [CheckSyncVersion, HearOfItems, OpenStore, CountPlaytime, AwaitTomorrow, RememberVisits, CallPlayerBack, LogHelper.Initialize];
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

    /// <summary>Takes over what earlier versions stored in another way. Who is new has nothing of that.</summary>
    private void CheckSyncVersion()
    {
        var stored = Preferences.Current.GetString(LastSyncVersionKey, PlatformContext.Instance.IsFirstRun ? Platform.Version : "1.0.0");
        Preferences.Current.SetString(LastSyncVersionKey, Platform.Version);
        Preferences.Current.Save();
        var last = new SemanticVersion(stored);
        if (last < new SemanticVersion("20.1014.00")) IsRenewalUpdate = EarlySave.Migrate();
        else if (last < new SemanticVersion("21.1220.00")) NeedShowUpdatePopup = true;
        if (last < new SemanticVersion("21.1215.00")) LocalTimerManager.RemoveTimer(OfOldHolidays);
    }

    private static void HearOfItems() => Wallet.ItemGainedCallback += (item, count) =>
    {
        switch (item.Id)
        {
            case "level_control":
                ClearLevelUntil(count);
                break;
            case PiggyBankManager.ShopItemId:
                PiggyBankManager.Open(PiggyBankManager.GetCoins());
                break;
            case PiggyBankManager.GiftItemId:
                PiggyBankManager.Open(PiggyBankManager.GetMaxCoin());
                break;
            case CrownProtection.ShopItemId:
                CrownProtection.Protect();
                break;
            case PremiumPassManager.GiftItemId or PremiumPassManager.BundleItemId:
                PremiumPassManager.Unlock();
                break;
        }
    };

    // What was paid for earlier is delivered at once, so whoever acts on it listens already.
    private static void OpenStore() => Tallyman.Initialize(new LocalStore(new PurchaseSheet()));

    /// <summary>The player's support puts him before that level.</summary>
    private static void ClearLevelUntil(int count)
    {
        for (var level = 1; level < count; level++) LevelJournal.Rate(level, stars: 3);
        PlayerInfo.Clear(count - 1);
        if (PageManager.CurrentPage is LevelPage) PageManager.Change("LevelPage");
    }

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

    private static void AwaitTomorrow()
    {
        LocalTimerManager.AddListener(TomorrowTimerKey, new TomorrowTimerListener());
        LocalTimerManager.SetTimer(TomorrowTimerKey, DateTimeWrapper.Tomorrow);
    }

    private sealed class TomorrowTimerListener : ITimerEndListener
    {
        public bool IsEventInvoked { get; set; }

        public void OnTimerEnd(string timerKey, Timer timer) => LocalTimerManager.SetTimer(timerKey, DateTimeWrapper.Tomorrow);
    }
}
