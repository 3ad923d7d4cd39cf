using Utility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A booster: an item that helps in levels.</summary>
/// <param name="MinLevelIndex">Level that unlocks the booster.</param>
public record BoosterInfo(BoosterType Type, string InventoryItemId, int MinLevelIndex, string Description)
{
    private const int Never = 9999;

    /// <summary>Boosters for use during a level come first, then boosters that players choose before a level.</summary>
    public static readonly IReadOnlyList<BoosterInfo> All =
    [
        new(BoosterType.HAMMER, Items.Hammer, 7, "Click any item to remove it!"),
        new(BoosterType.SWITCH, Items.Switcher, 9, "Swap two adjacent items!"),
        new(BoosterType.HORIZONTAL, Items.HoneyBrush, 11, "Click any item to remove\neverything in that row!"),
        new(BoosterType.VERTICAL, Items.HoneyStick, 16, "Click any item to remove\neverything in that column!"),
        new(BoosterType.RAINBOW_PLAY, Items.MagicWand, Never, "Click any fruit to remove\nall fruits of the same color!"),
        new(BoosterType.LINE, Items.Line, 7, "Start the level with\ntwo striped fruits!"),
        new(BoosterType.BOMB, Items.Bomb, 7, "Start the level with\na bomb!"),
        new(BoosterType.RAINBOW, Items.Rainbow, 7, "Start the level with\na rainbow fruit!"),
    ];

    public static BoosterInfo Of(BoosterType type) => All.First(booster => booster.Type == type);

    public static BoosterInfo? Of(string itemId) => All.FirstOrDefault(booster => booster.InventoryItemId == itemId);

    /// <summary>False if no level unlocks the booster.</summary>
    public bool HasLevel => MinLevelIndex < Never;

    public string Name => InventoryConfig.GetInventoryItemByID(InventoryItemId)!.Name;

    public int Count => Wallet.GetItemCount(InventoryItemId);

    public string TimerKey => "TIMER_INFINITE_" + Type;

    /// <summary>The booster can be used for free at the moment.</summary>
    public bool IsInfinite => InfiniteTimer is { IsDone: false };

    /// <summary>Timer that runs while the booster is free. At other times, it has ended or is null.</summary>
    public Utility.Timer? InfiniteTimer => LocalTimerManager.GetTimer(TimerKey);

    /// <summary>Boosters stay unlocked when the player goes back to earlier levels.</summary>
    public bool IsUnlocked(int level) => Math.Max(PlayerInfo.HighestClearedLevelIndex + 1, level) >= MinLevelIndex;

    public bool IsUsable(int level) => (IsUnlocked(level) && Count > 0) || IsInfinite;

    public void AddInfiniteTime(int minutes) => LocalTimerManager.AddTimeToTimer(TimerKey, minutes);

    /// <summary>Takes one booster from the wallet, unless boosters of this type are free at the moment.</summary>
    public void Spend(string origin)
    {
        if (!IsInfinite) Wallet.Use(InventoryItemId, 1, origin);
    }
}
