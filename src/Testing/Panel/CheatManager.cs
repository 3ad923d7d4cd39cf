using HeartSystem;
using VelModule.TWPool;
using VovUzorudid.Store;

namespace VelModule.Probeboard;

/// <summary>Something that a button of the panel does.</summary>
/// <param name="ButtonName">What stands on the button.</param>
/// <param name="Method">Does it.</param>
public sealed record CheatInfo(string ButtonName, Action Method);

/// <summary>What testers can do wherever they are, and what the open page and its popups add to it.</summary>
public static class CheatManager
{
    private const string Origin = "test";
    private const int MuchCoin = 1000;

    /// <summary>They bring at once what takes players weeks.</summary>
    public static IReadOnlyList<CheatInfo> Gifts =>
    [
        new("1000 coins", () => Wallet.Gain("coin", MuchCoin, Origin)),
        new("All lives", () => HeartManager.SetMaxHeart(Origin)),
        new("3 of each booster", () =>
        {
            foreach (var item in BoosterInfo.All.Select(booster => booster.InventoryItemId).Distinct()) Wallet.Gain(item, 3, Origin);
        }),
        new("Win 10 levels", () => Wallet.Gain(Items.LevelControl, PlayerInfo.HighestClearedLevelIndex + 11, Origin)),
        new("A random game", MakeGame),
        new("A pass level", () => PremiumPassManager.AddStars(PremiumPassManager.MaxValuePerLevel)),
        new("100 in the pig", () => PiggyBankManager.AddCoin(100)),
        new("Fill all events", FillEvents),
        new("Gold tickets anew", GoldTicketManager.Instance.BeginAnew),
        .. Pool.GetRecorder() is { } counts ? (CheatInfo[])[new("Write pool counts", counts.WriteProfile)] : [], // only the settings have them counted
    ];

    /// <summary>Of all screens that the tester has before him: the rows that they bring along as keys.</summary>
    public static IEnumerable<CheatInfo> GetCheatInfos() =>
        HotKeyView.HotKeyView.Instance.KeyRegistries.Select(registry => new CheatInfo(registry.Binding.Tip, registry.Binding.Method)).ToList();

    /// <summary>On the console, wherever the game was started.</summary>
    public static void LogTouches(bool isOn)
    {
        TouchEcho.IsOn = isOn;
        OpenConsole();
    }

    /// <summary>And what the automatic player thinks of it.</summary>
    public static void LogBoard(bool isOn)
    {
        EditorLogger.Filter = isOn ? LogLevel.Info : LogLevel.Warning;
        SolverUtility.EnableLog = isOn;
        OpenConsole();
    }

    // Where the game was started without a log, it tells only of faults.
    private static void OpenConsole()
    {
        if (!Debugger.EnableLocalLog) Debugger.SetCurrentLogLevel(TouchEcho.IsOn || EditorLogger.EnableLog ? LogLevel.Info : LogLevel.Warning);
    }

    // As of somebody who has played elsewhere.
    private static void MakeGame()
    {
        PlayerInfo.Forget();
        PlayerInfo.Clear(Random.Shared.Next(ThemeInfo.Current.MaxLevel) + 1);
        EpisodeClearManager.LastEpisodeRewardIndex = PlayerInfo.HighestClearedLevelIndex; // also when it lies behind the former game
        for (var level = 1; level <= PlayerInfo.HighestClearedLevelIndex; level++) StarCount.Set(level, Random.Shared.Next(1, 4));
        Preferences.Current.Save();
        Ways.RedrawMap();
    }

    // Those that take place now, but for the last piece.
    private static void FillEvents()
    {
        foreach (var one in CollectEventController.ManagedEvents)
        {
            one.OnGameStart();
            one.AddProgressInLevel(one.GoalCount - one.CurrentProgress - 1);
            one.BookProgress();
        }
    }
}
