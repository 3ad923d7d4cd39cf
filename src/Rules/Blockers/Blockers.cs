namespace Custom;

// Obstacles that differ a little from the engine's.

/// <summary>Only a coloured match beside it wears it down.</summary>
public sealed class CustomAbsorbPiece(int durability) : AbsorbPiece(durability, EntityIndex.ABSORBED_COLOR_PIECE)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) => HitResult.NONE;
}

/// <summary>Each of its looks has spawn settings of its own.</summary>
public sealed class CustomMovableBlockerPiece : MovableBlockerPiece
{
    public CustomMovableBlockerPiece(int durability, MovableBlockerType type) : base(durability, canSplashRainbow: false) =>
        DisplayType = (int)type;

    public override bool SeparateSpawnSettingByDisplayType => true;
}

/// <summary>Too heavy to move until only one layer is left.</summary>
public sealed class CustomLineResistancePiece : LineResistancePiece
{
    private const int HeavyFrom = 2;

    public CustomLineResistancePiece(int durability) : base(durability) => ChangeRules(added: Nature.Changes);

    protected override Nature NatureNow(Nature rules) => Durability < HeavyFrom ? rules : rules & ~Nature.CanMove;
}

/// <summary>What it lies over can't be merged.</summary>
public sealed class CustomPassThroughMatchLock : PassThroughMatchLock
{
    public CustomPassThroughMatchLock(int durability) : base(durability) => ChangeRules(added: Nature.PreventMerge);
}

/// <summary>A carpet on which no piece falls.</summary>
public sealed class CustomRollUp : RollUp
{
    public CustomRollUp(PathType type, Direction input, Direction output) : base(type, input, output) =>
        ChangeRules(removed: Nature.CanPassThrough);
}

/// <summary>A jar of jam. When it is full, it takes all fruits of its colour.</summary>
public sealed class CustomFillColorPiece(ColorIndex color) : FillColorPiece(color)
{
    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new CustomHitSameColorAbility(Color, CustomHitSameColorAbility.Type.JAMJAR);
}
