namespace Dovudaz;

/// <summary>An obstacle that reacts to direct hits and to adjacent matches of its own color.</summary>
public abstract class ColorBlocker<T>(EntityIndex index, T parameter, EntityRules rules)
    : Piece<T>(index, parameter, rules | EntityRules.PreventSwap, HitTypes.MatchOrRainbow), IColor where T : Parameter, IColor
{
    public ColorIndex Color
    {
        get => Parameter.Color;
        set => Parameter.Color = value;
    }

    public override ColorIndex GetColor() => Color;

    public override bool IsValidMission(Tile? tile, Entity missionEntity) =>
        missionEntity.Index == Index && missionEntity is IColor mission && this.HasColorOf(mission);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.DestroyedByOneHit();

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) && caller.Piece is IColor colored && colored.Color == Color
            ? Hit(controller, parentTile, hitType, hitAbility)
            : HitResult.NONE;
}

public class FixedColorBlockerPiece(ColorIndex color)
    : ColorBlocker<ColorParameter>(EntityIndex.FIXED_COLOR_BLOCKER_PIECE, new() { Color = color }, EntityRules.FixedBlocker);

public class MovableColorBlockerPiece(ColorIndex color)
    : ColorBlocker<ColorParameter>(EntityIndex.MOVABLE_COLOR_BLOCKER_PIECE, new() { Color = color }, EntityRules.MovableBlocker);

/// <summary>A color blocker that takes several hits. A second hit with the same cause in the same frame goes through to the entities below.</summary>
public class FixedDurableColorBlockerPiece(ColorIndex color, int durability)
    : ColorBlocker<DurabilityAndColorParameter>(EntityIndex.FIXED_DURABLE_COLOR_BLOCKER_PIECE,
        new() { Color = color, Durability = durability }, EntityRules.FixedBlocker), IDurability
{
    public int Durability => Parameter.Durability;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY || Durability < 1) return HitResult.NONE;

        Parameter.Durability--;
        return new(Changed: true, Destroyed: Durability == 0, PreventHit: true);
    }
}
