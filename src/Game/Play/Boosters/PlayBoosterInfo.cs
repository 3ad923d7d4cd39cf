namespace Custom;

/// <summary>A tool that the player can use on the board during play.</summary>
public sealed record PlayBoosterInfo : BoosterInfo
{
    /// <summary>In the order of their buttons.</summary>
    public static new readonly IReadOnlyList<PlayBoosterInfo> All =
    [
        new(BoosterType.HAMMER, new HitOneTileAbility(hasSpread: false, HitType.ABILITY)) { Swing = 70, Sound = "hammer_use" },
        new(BoosterType.SWITCH, new SwitchAbility()) { Sound = "switch_use" },
        new(BoosterType.HORIZONTAL, new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true)) { Sound = "hammer_use" },
        new(BoosterType.VERTICAL, new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true)) { Sound = "hammer_use" },
    ];

    private PlayBoosterInfo(BoosterType type, Ability ability) : base(Of(type)) => Ability = ability;

    public Ability Ability { get; }

    public string Picture => ItemPictures.Of(InventoryItemId);

    /// <summary>How far it turns when it strikes.</summary>
    public float Swing { get; init; }

    /// <summary>Of the blow.</summary>
    public required string Sound { get; init; }

    /// <summary>It takes two tiles, and they change places.</summary>
    public bool IsSwitch => Ability is SwitchAbility;

    /// <summary>In the level that brings it, until that is cleared.</summary>
    public bool IsFree(int level) => level == MinLevelIndex && !PlayerInfo.HasCleared(level);
}
