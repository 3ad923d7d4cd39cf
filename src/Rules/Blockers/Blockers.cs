namespace Custom;

// Obstacles that differ slightly from those of the engine.

/// <summary>Ignores direct hits. Takes damage only when a colored piece next to it is matched or hit by a rainbow.</summary>
public sealed class CustomAbsorbPiece(int durability) : AbsorbPiece(durability, EntityIndex.ABSORBED_COLOR_PIECE)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) => HitResult.NONE;
}

/// <summary>Each display type has its own spawn settings.</summary>
public sealed class CustomMovableBlockerPiece : MovableBlockerPiece
{
    public CustomMovableBlockerPiece(int durability, MovableBlockerType type) : base(durability, canSplashRainbow: false) =>
        DisplayType = (int)type;

    public override bool SeparateSpawnSettingByDisplayType => true;
}

/// <summary>Can't be moved until only one layer is left.</summary>
public sealed class CustomLineResistancePiece : LineResistancePiece
{
    private const int HeavyFrom = 2;

    public CustomLineResistancePiece(int durability) : base(durability) => ChangeRules(added: EntityRules.HasChangingRules);

    protected override EntityRules GetCurrentRules(EntityRules rules) => Durability < HeavyFrom ? rules : rules & ~EntityRules.CanMove;
}

/// <summary>Pieces below it can't be merged.</summary>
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
