namespace Custom;

// Variants of the engine's obstacles with small differences

/// <summary>An absorb piece that ignores direct hits. It takes damage only when a colored piece next to it is matched or hit by a rainbow.</summary>
public sealed class CustomAbsorbPiece(int durability) : AbsorbPiece(durability, EntityIndex.ABSORBED_COLOR_PIECE)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) => HitResult.NONE;
}

/// <summary>A movable box. Each display type has its own spawn settings.</summary>
public sealed class CustomMovableBlockerPiece : MovableBlockerPiece
{
    public CustomMovableBlockerPiece(int durability, MovableBlockerType type) : base(durability, canSplashRainbow: false) =>
        DisplayType = (int)type;

    public override bool SeparateSpawnSettingByDisplayType => true;
}

/// <summary>A balloon. It can't fall or be swapped until it needs only one more hit.</summary>
public sealed class CustomLineResistancePiece : LineResistancePiece
{
    private const int HeavyFrom = 2;

    public CustomLineResistancePiece(int durability) : base(durability) => ChangeRules(added: EntityRules.HasChangingRules);

    protected override EntityRules GetCurrentRules(EntityRules rules) => Durability < HeavyFrom ? rules : rules & ~EntityRules.CanMove;
}

/// <summary>A lock whose piece can match, but doesn't move to the special piece that the match creates.</summary>
public sealed class CustomPassThroughMatchLock : PassThroughMatchLock
{
    public CustomPassThroughMatchLock(int durability) : base(durability) => ChangeRules(added: EntityRules.PreventMerge);
}

/// <summary>Carpet through which no pieces fall.</summary>
public sealed class CustomRollUp : RollUp
{
    public CustomRollUp(PathType type, Direction input, Direction output) : base(type, input, output) =>
        ChangeRules(removed: EntityRules.CanPassThrough);
}

/// <summary>Jam jar. When it is full, it hits all fruits of its color.</summary>
public sealed class CustomFillColorPiece(ColorIndex color) : FillColorPiece(color)
{
    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new CustomHitSameColorAbility(Color, CustomHitSameColorAbility.Type.JAMJAR);
}
