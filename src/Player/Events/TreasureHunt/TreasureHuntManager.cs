using Utility;

namespace Coppermere.Player;

/// <summary>
/// Comforts players whom a level has cost much: a chest appears on their road, and when they have it, its key a little further on,
/// which is there for a short time only. All that a won level changes is stored with the win.
/// </summary>
public sealed class TreasureHuntManager : EventController
{
    /// <summary>Runs as long as the key is there.</summary>
    public const string TimerKey = "TREASURE_HUNT_TIME_LIMIT";

    private const string OpenedKey = "TREASURE_HUNT_OPENED";
    private const string FirstEventKey = "TREASURE_HUNT_FIRST_EVENT"; // 1 when one has been won
    private const string ChestLevelKey = "TREASURE_HUNT_CHEST_LEVEL";
    private const string ChestKeyLevelKey = "TREASURE_HUNT_CHEST_KEY_LEVEL";
    private const string KeyIsGoneKey = "TREASURE_HUNT_KEY_IS_GONE";
    private static readonly string[] Keys = [OpenedKey, FirstEventKey, ChestLevelKey, ChestKeyLevelKey, KeyIsGoneKey, TimerKey];
    private const int ManyFails = 4; // before a level was won
    private const int BetweenKeys = 5; // levels
    private const int LongestWay = 8; // from the start to the key

    /// <summary>While the event is switched off, nothing is seen of a hunt that has begun.</summary>
    public static TreasureHuntState State
    {
        get
        {
            var state = Instance.IsOpen ? (TreasureHuntState)Preferences.Current.GetInt(OpenedKey) : TreasureHuntState.NONE;
            if (state != TreasureHuntState.REQUIRE_CHEST_KEY || !IsExpireChestKeyTimeLimit) return state;
            ChestLevel = ChestKeyLevel + BetweenKeys;
            IsKeyGone = true;
            return State = TreasureHuntState.FAILED_CHEST_KEY;
        }
        private set => Remember.Set(OpenedKey, (int)value);
    }

    /// <summary>The time was over before the player had come to the key, and nobody has told him yet.</summary>
    public static bool IsKeyGone
    {
        get => State == TreasureHuntState.FAILED_CHEST_KEY && PreferencesHelper.GetBool(KeyIsGoneKey);
        set => PreferencesHelper.SetBool(KeyIsGoneKey, value);
    }

    /// <summary>The chest is the player's who has come to it. After a missed key: the next one lies beyond it.</summary>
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

    /// <summary>After a missed key: the next one lies here at the latest.</summary>
    public static int NextKeyLevel => ChestLevel + 1 + LongestWayToKey;

    public static TreasureHuntManager Instance => GameLoop.Current.The<TreasureHuntManager>();

    /// <summary>The player has never opened a chest.</summary>
    private static bool IsFirstEvent
    {
        get => !PreferencesHelper.GetBool(FirstEventKey);
        set => PreferencesHelper.SetBool(FirstEventKey, !value);
    }

    private static int LongestWayToKey => IsFirstEvent ? 3 : 4;

    private static bool IsExpireChestKeyTimeLimit => !LocalTimerManager.IsRunning(TimerKey);

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin) TreasureHuntNews.Current.Look(result.Level + 1);
    }

    public override void SaveData(UGD data) => Marks.Save(data, Keys);

    public override void LoadData(UGD data)
    {
        Marks.Load(data, Keys);
        TreasureHuntNews.Current.SetSeen(); // of the game that was here
    }

    /// <summary>Tells what has changed with a level to which the player has come for the first time; null for nothing.</summary>
    public static TreasureHuntInfo? CheckState(int level) => !Instance.IsOpen ? null : State switch
    {
        TreasureHuntState.NONE when BeforeClearFailCount.Get(level - 1) >= ManyFails && LevelFiles.Read(level + LongestWay) is not null => PlaceChest(level),
        TreasureHuntState.REQUIRE_CHEST when level >= ChestLevel => PlaceKey(level),
        TreasureHuntState.FAILED_CHEST_KEY when level > ChestLevel => PlaceKey(level),
        TreasureHuntState.REQUIRE_CHEST_KEY when level >= ChestKeyLevel => OpenChest(),
        _ => null,
    };

    private static TreasureHuntInfo PlaceChest(int level)
    {
        ChestLevel = level + (IsFirstEvent ? 1 : Random.Shared.Next(1, 5));
        return Go(TreasureHuntState.REQUIRE_CHEST);
    }

    private static TreasureHuntInfo PlaceKey(int level)
    {
        ChestKeyLevel = CalculateChestKeyLevel(level);
        if (LevelFiles.Read(ChestKeyLevel) is null) return Go(TreasureHuntState.NONE); // the road ends before it
        LocalTimerManager.SetTimer(TimerKey, DateTimeWrapper.NowUtc + CalculateChestKeyTimeLimit(level, ChestKeyLevel));
        return Go(TreasureHuntState.REQUIRE_CHEST_KEY);
    }

    private static int CalculateChestKeyLevel(int level) => level + Random.Shared.Next(3, LongestWayToKey + 1);

    /// <summary>Hard levels may take longer.</summary>
    private static TimeSpan CalculateChestKeyTimeLimit(int level, int keyLevel) =>
        TimeSpan.FromMinutes(Enumerable.Range(level, keyLevel - level)
            .Sum(next => LevelDifficultyHelper.GetLevelDifficulty(next) == Difficulty.NORMAL ? 30 : 60));

    private static IReadOnlyList<RewardInfo> SelectRandomReward() => Random.Shared.GetItems(RewardTables.TreasureHunt, 1)[0];

    private static TreasureHuntInfo OpenChest()
    {
        var rewards = SelectRandomReward();
        var news = Go(TreasureHuntState.NONE) with { Current = TreasureHuntState.SUCCESS_CHEST_KEY, Rewards = rewards };
        IsFirstEvent = false;
        RewardManager.GiveRewards(rewards, "TreasureHunt"); // stores all of it at once
        return news;
    }

    private static TreasureHuntInfo Go(TreasureHuntState state)
    {
        var news = new TreasureHuntInfo(State, state);
        State = state;
        Instance.SendRedraw();
        return news;
    }
}
