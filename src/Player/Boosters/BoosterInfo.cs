using Utility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A help in levels, of which the wallet holds some.</summary>
/// <param name="Type">Which one.</param>
/// <param name="InventoryItemId">Its name in the wallet.</param>
/// <param name="MinLevelIndex">The level that brings it.</param>
/// <param name="Description">What to do with it, or what it does.</param>
public record BoosterInfo(BoosterType Type, string InventoryItemId, int MinLevelIndex, string Description)
{
    private const int Never = 9999;

    /// <summary>First those of which the player takes hold in a level, then those with which a level starts.</summary>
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

    /// <summary>Null for what is no booster.</summary>
    public static BoosterInfo? Of(string itemId) => All.FirstOrDefault(booster => booster.InventoryItemId == itemId);

    /// <summary>Some level brings it.</summary>
    public bool HasLevel => MinLevelIndex < Never;

    public string Name => InventoryConfig.GetInventoryItemByID(InventoryItemId)!.Name;

    public int Count => Wallet.GetItemCount(InventoryItemId);

    /// <summary>The timer of the hours in which it costs nothing.</summary>
    public string TimerKey => "TIMER_INFINITE_" + Type;

    /// <summary>Costs nothing for a while.</summary>
    public bool IsInfinite => InfiniteTimer is { IsDone: false };

    /// <summary>Null when it always had its price.</summary>
    public Utility.Timer? InfiniteTimer => LocalTimerManager.GetTimer(TimerKey);

    /// <summary>A level that has been passed takes nothing away.</summary>
    public bool IsUnlocked(int level) => Math.Max(PlayerInfo.HighestClearedLevelIndex + 1, level) >= MinLevelIndex;

    public bool IsUsable(int level) => (IsUnlocked(level) && Count > 0) || IsInfinite;

    public void AddInfiniteTime(int minutes) => LocalTimerManager.AddTimeToTimer(TimerKey, minutes);

    /// <summary>Takes one away, or none while it costs nothing.</summary>
    public void Spend(string origin)
    {
        if (!IsInfinite) Wallet.Use(InventoryItemId, 1, origin);
    }
}
