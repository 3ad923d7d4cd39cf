namespace Custom;

/// <summary>A booster that the player can use on the board during play.</summary>
public sealed record PlayBoosterInfo : BoosterInfo
{
    /// <summary>In the order of their buttons.</summary>
    public static new readonly IReadOnlyList<PlayBoosterInfo> All =
    [
        new(BoosterType.HAMMER, new HitOneTileAbility(hasSpread: false, HitType.ABILITY))
        {
            AnimationPicture = "use_hammer", Sound = "hammer_use", Effect = "HammerParticle",
        },
        new(BoosterType.SWITCH, new SwitchAbility()) { AnimationPicture = "use_glove", Sound = "switch_use" },
        new(BoosterType.HORIZONTAL, new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true))
        {
            AnimationPicture = "use_rolling_pin_row", Sound = "hammer_use", SecondSound = ("line", 0.2f),
        },
        new(BoosterType.VERTICAL, new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true))
        {
            AnimationPicture = "use_rolling_pin_column", Sound = "hammer_use", SecondSound = ("line", 0.2f),
        },
        new(BoosterType.RAINBOW_PLAY, new CustomHitSameColorAbility(ColorIndex.RANDOM, CustomHitSameColorAbility.Type.MAGIC_WAND))
        {
            AnimationPicture = "use_wand", Sound = "hammer_use", SecondSound = ("block_combo1", 0),
        },
    ];

    private PlayBoosterInfo(BoosterType type, Ability ability) : base(Of(type)) => Ability = ability;

    public Ability Ability { get; }

    public string Picture => ItemPictures.Of(InventoryItemId);

    /// <summary>Picture for the animation. The first point marked in it is the pivot, the second one the point that hits the tile.</summary>
    public required string AnimationPicture { get; init; }

    /// <summary>Sound of the hit.</summary>
    public required string Sound { get; init; }

    /// <summary>Second sound of the hit, with its delay in seconds; null for none.</summary>
    public (string Sound, float Delay)? SecondSound { get; init; }

    /// <summary>Name of the effect that shows the hit; null for none.</summary>
    public string? Effect { get; init; }

    /// <summary>The booster swaps two tiles.</summary>
    public bool IsSwitch => Ability is SwitchAbility;

    /// <summary>Returns true for the level that unlocks the booster, until that level has been won.</summary>
    public bool IsFree(int level) => level == MinLevelIndex && !PlayerInfo.HasCleared(level);
}
