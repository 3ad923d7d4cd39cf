using Utility;

namespace Coppermere.Player;

/// <summary>Players who have often lost a level find a chest on the map. To open it, they have to reach the level with its key in time.</summary>
public sealed class TreasureHuntManager : EventController
{
    /// <summary>Storage key of the timer that runs until the chest's key disappears.</summary>
    public const string TimerKey = "TREASURE_HUNT_TIME_LIMIT";

    private const string OpenedKey = "TREASURE_HUNT_OPENED";
    private const string FirstEventKey = "TREASURE_HUNT_FIRST_EVENT"; // 1 if the player has opened a chest before
    private const string ChestLevelKey = "TREASURE_HUNT_CHEST_LEVEL";
    private const string ChestKeyLevelKey = "TREASURE_HUNT_CHEST_KEY_LEVEL";
    private const string KeyIsGoneKey = "TREASURE_HUNT_KEY_IS_GONE";
    private static readonly string[] Keys = [OpenedKey, FirstEventKey, ChestLevelKey, ChestKeyLevelKey, KeyIsGoneKey, TimerKey];
    private const int MinFails = 4; // a hunt starts when the player wins a level for the first time after this many losses
    private const int LevelsAfterMissedKey = 5; // number of levels after a missed key, before the next key is placed
    private const int LongestHunt = 8; // maximum number of levels from the start of a hunt to its key

    /// <summary><see cref="TreasureHuntState.NONE"/> while the event is switched off, even if a hunt is running.</summary>
    public static TreasureHuntState State
    {
        get
        {
            var state = Instance.IsOpen ? (TreasureHuntState)Preferences.Current.GetInt(OpenedKey) : TreasureHuntState.NONE;
            if (state != TreasureHuntState.REQUIRE_CHEST_KEY || !IsExpireChestKeyTimeLimit) return state;
            ChestLevel = ChestKeyLevel + LevelsAfterMissedKey;
            IsKeyExpired = true;
            return State = TreasureHuntState.FAILED_CHEST_KEY;
        }
        private set => PreferenceSaver.Set(OpenedKey, (int)value);
    }

    /// <summary>The player was too slow to reach the key, and hasn't been told yet.</summary>
    public static bool IsKeyExpired
    {
        get => State == TreasureHuntState.FAILED_CHEST_KEY && PreferencesHelper.GetBool(KeyIsGoneKey);
        set => PreferencesHelper.SetBool(KeyIsGoneKey, value);
    }

    /// <summary>Level at which the player gets the chest. After a missed key: the next key is placed once the player is beyond this level.</summary>
    public static int ChestLevel
    {
        get => Preferences.Current.GetInt(ChestLevelKey);
        private set => Preferences.Current.SetInt(ChestLevelKey, value);
    }

    public static int ChestKeyLevel
    {
        get => Preferences.Current.GetInt(ChestKeyLevelKey);
        private set => Preferences.Current.SetInt(ChestKeyLevelKey, value);
    }

    /// <summary>After a missed key: last level at which the next key can be.</summary>
    public static int LastPossibleKeyLevel => ChestLevel + 1 + MaxLevelsToKey;

    public static TreasureHuntManager Instance => GameLoop.Current.GetSingleton<TreasureHuntManager>();

    /// <summary>The player has never opened a chest.</summary>
    private static bool IsFirstEvent
    {
        get => !PreferencesHelper.GetBool(FirstEventKey);
        set => PreferencesHelper.SetBool(FirstEventKey, !value);
    }

    private static int MaxLevelsToKey => IsFirstEvent ? 3 : 4;

    private static bool IsExpireChestKeyTimeLimit => !LocalTimerManager.IsRunning(TimerKey);

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin) TreasureHuntNews.Current.OnLevelReached(result.Level + 1);
    }

    public override void SaveData(UGD data) => KeyedValues.Save(data, Keys);

    public override void LoadData(UGD data)
    {
        KeyedValues.Load(data, Keys);
        TreasureHuntNews.Current.SetSeen(); // discards the unseen news, because it is about the replaced game
    }

    /// <summary>Called when the player reaches a level for the first time. Continues the hunt, and returns the change. Null if there is none.</summary>
    public static TreasureHuntInfo? CheckState(int level) => !Instance.IsOpen ? null : State switch
    {
        TreasureHuntState.NONE when BeforeClearFailCount.Get(level - 1) >= MinFails && LevelFiles.Read(level + LongestHunt) is not null => PlaceChest(level),
        TreasureHuntState.REQUIRE_CHEST when level >= ChestLevel => PlaceKey(level),
        TreasureHuntState.FAILED_CHEST_KEY when level > ChestLevel => PlaceKey(level),
        TreasureHuntState.REQUIRE_CHEST_KEY when level >= ChestKeyLevel => OpenChest(),
        _ => null,
    };

    private static TreasureHuntInfo PlaceChest(int level)
    {
        ChestLevel = level + (IsFirstEvent ? 1 : Random.Shared.Next(1, 5));
        return ChangeState(TreasureHuntState.REQUIRE_CHEST);
    }

    private static TreasureHuntInfo PlaceKey(int level)
    {
        ChestKeyLevel = CalculateChestKeyLevel(level);
        if (LevelFiles.Read(ChestKeyLevel) is null) return ChangeState(TreasureHuntState.NONE); // ends the hunt: too few levels are left for a key
        LocalTimerManager.SetTimer(TimerKey, DateTimeWrapper.NowUtc + CalculateChestKeyTimeLimit(level, ChestKeyLevel));
        return ChangeState(TreasureHuntState.REQUIRE_CHEST_KEY);
    }

    private static int CalculateChestKeyLevel(int level) => level + Random.Shared.Next(3, MaxLevelsToKey + 1);

    /// <summary>Returns the time in which the player has to reach the key. Hard levels add more time.</summary>
    private static TimeSpan CalculateChestKeyTimeLimit(int level, int keyLevel) =>
        TimeSpan.FromMinutes(Enumerable.Range(level, keyLevel - level)
            .Sum(next => LevelDifficultyHelper.GetLevelDifficulty(next) == Difficulty.NORMAL ? 30 : 60));

    private static IReadOnlyList<RewardInfo> SelectRandomReward() => Random.Shared.GetItems(RewardTables.TreasureHunt, 1)[0];

    private static TreasureHuntInfo OpenChest()
    {
        var rewards = SelectRandomReward();
        var news = ChangeState(TreasureHuntState.NONE) with { Current = TreasureHuntState.SUCCESS_CHEST_KEY, Rewards = rewards };
        IsFirstEvent = false;
        RewardManager.GiveRewards(rewards, "TreasureHunt"); // GiveRewards also stores that the hunt has ended
        return news;
    }

    private static TreasureHuntInfo ChangeState(TreasureHuntState state)
    {
        var news = new TreasureHuntInfo(State, state);
        State = state;
        Instance.SendRedraw();
        return news;
    }
}
