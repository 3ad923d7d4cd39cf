using HeartSystem;
using VelModule.TWPool;
using VovUzorudid.Store;

namespace VelModule.Probeboard;

/// <summary>A cheat with its button on the panel.</summary>
public sealed record CheatInfo(string ButtonName, Action Method);

/// <summary>Cheats for testers: general ones, and those of the open page and its popups.</summary>
public static class CheatManager
{
    private const string Origin = "test";
    private const int CoinGift = 1000;

    /// <summary>Cheats that give items and progress.</summary>
    public static IReadOnlyList<CheatInfo> Gifts =>
    [
        new("1000 coins", () => Wallet.Gain("coin", CoinGift, Origin)),
        new("All lives", () => HeartManager.SetMaxHeart(Origin)),
        new("3 of each booster", () =>
        {
            foreach (var item in BoosterInfo.All.Select(booster => booster.InventoryItemId).Distinct()) Wallet.Gain(item, 3, Origin);
        }),
        new("Win 10 levels", () => Wallet.Gain(Items.LevelControl, PlayerInfo.HighestClearedLevelIndex + 11, Origin)),
        new("Random progress", MakeRandomProgress),
        new("Next pass level", () => PremiumPassManager.AddStars(PremiumPassManager.MaxValuePerLevel)),
        new("Piggy bank +100", () => PiggyBankManager.AddCoin(100)),
        new("Fill all events", FillEvents),
        new("Reset gold tickets", GoldTicketManager.Instance.Restart),
        // object pools count their items only if the settings enable it
        .. Pool.GetRecorder() is { } counts ? (CheatInfo[])[new("Write pool counts", counts.WriteProfile)] : [],
    ];

    /// <summary>Returns a cheat for each registered hot key action, even without a key: those of the open page and popups, and those for all screens.</summary>
    public static IEnumerable<CheatInfo> GetCheatInfos() =>
        HotKeyView.HotKeyView.Instance.KeyRegistries.Select(registry => new CheatInfo(registry.Binding.Tooltip, registry.Binding.Method)).ToList();

    /// <summary>Switches the log of all touches on or off.</summary>
    public static void LogTouches(bool isOn)
    {
        TouchLogger.IsOn = isOn;
        UpdateLogLevel();
    }

    /// <summary>Switches the log of the moves on the board, with the solver's ratings, on or off.</summary>
    public static void LogBoard(bool isOn)
    {
        EditorLogger.Filter = isOn ? LogLevel.Info : LogLevel.Warning;
        SolverUtility.EnableLog = isOn;
        UpdateLogLevel();
    }

    // Sets the log level: info messages are visible while touches or the board are logged, otherwise only warnings.
    private static void UpdateLogLevel()
    {
        if (!Debugger.EnableLocalLog) Debugger.SetCurrentLogLevel(TouchLogger.IsOn || EditorLogger.EnableLog ? LogLevel.Info : LogLevel.Warning);
    }

    // Replaces the player's progress with a random one.
    private static void MakeRandomProgress()
    {
        PlayerInfo.ResetProgress();
        PlayerInfo.Clear(Random.Shared.Next(ThemeInfo.Current.MaxLevel) + 1);
        // if the new progress is lower, this number must decrease too; otherwise the next chests would count as opened
        EpisodeClearManager.LastEpisodeRewardIndex = PlayerInfo.HighestClearedLevelIndex;
        for (var level = 1; level <= PlayerInfo.HighestClearedLevelIndex; level++) StarCount.Set(level, Random.Shared.Next(1, 4));
        Preferences.Current.Save();
        Navigation.RedrawMap();
    }

    // Fills all events in which players collect pieces, except for the last piece. The tester can then complete them in a level.
    private static void FillEvents()
    {
        foreach (var collectEvent in CollectEventController.ManagedEvents)
        {
            collectEvent.OnGameStart();
            collectEvent.AddProgressInLevel(collectEvent.GoalCount - collectEvent.CurrentProgress - 1);
            collectEvent.BookProgress();
        }
    }
}
