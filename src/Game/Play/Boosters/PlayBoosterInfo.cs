namespace Custom;

/// <summary>A tool that the player can use on the board during play.</summary>
/// <param name="Name">As the player reads it.</param>
/// <param name="Description">What to do with it.</param>
/// <param name="InventoryItemId">Under which the player's stock is kept.</param>
/// <param name="MinLevelIndex">The level that brings it.</param>
/// <param name="Ability">What it does.</param>
public sealed record PlayBoosterInfo(string Name, string Description, string InventoryItemId, int MinLevelIndex, Ability Ability)
{
    /// <summary>In the order of their buttons.</summary>
    public static readonly IReadOnlyList<PlayBoosterInfo> All =
    [
        new("Hammer", "Tap any item to remove it!", "hammer", 7, new HitOneTileAbility(hasSpread: false, HitType.ABILITY))
        {
            Picture = "hammer", Swing = 70, Sound = "hammer_use",
        },
        new("Swap", "Swap two adjacent items!", "swap", 9, new SwitchAbility()) { Picture = "swap", Sound = "switch_use" },
        new("Red Rolling Pin", "Tap any item to remove\neverything in that row!", "hmissile", 11, new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true))
        {
            Picture = "booster_line", Angle = -45, Sound = "hammer_use",
        },
        new("Blue Rolling Pin", "Tap any item to remove\neverything in that column!", "vmissile", 16, new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true))
        {
            Picture = "booster_line_blue", Angle = 45, Sound = "hammer_use",
        },
    ];

    public required string Picture { get; init; }

    /// <summary>Of the picture, in degrees.</summary>
    public float Angle { get; init; }

    /// <summary>How far it turns when it strikes.</summary>
    public float Swing { get; init; }

    /// <summary>Of the blow.</summary>
    public required string Sound { get; init; }

    /// <summary>It takes two tiles, and they change places.</summary>
    public bool IsSwitch => Ability is SwitchAbility;

    public bool IsUnlocked(int level) => Math.Max(PlayerInfo.HighestClearedLevelIndex + 1, level) >= MinLevelIndex;

    /// <summary>In the level that brings it, until that is cleared.</summary>
    public bool IsFree(int level) => level == MinLevelIndex && !PlayerInfo.HasCleared(level);
}
