namespace Dovudaz;

/// <summary>A box, which fills a tile. Direct hits and adjacent matches reduce its durability.</summary>
public class FixedBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.FixedBlocker | EntityRules.PreventSwap, HitTypes.MatchOrRainbow);

/// <summary>A box that reacts only to direct hits from special pieces and boosters.</summary>
public class FixedSpecialBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_SPECIAL_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.FixedBlocker | EntityRules.PreventSwap);

/// <summary>A box that can't be destroyed. It registers every hit, for example for goals.</summary>
public class PermanentBlockerPiece() : Piece<ZeroParameter>(EntityIndex.PERMANENT_BLOCKER_PIECE, new(),
    EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.CannotDestroy, HitTypes.MatchOrRainbow)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? new(Changed: true, Destroyed: false, PreventHit: true) : HitResult.PREVENT;
}

/// <summary>A box that reacts only to direct hits until its durability is 1. Then every hit on an adjacent tile counts, too.</summary>
public class MixedBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.MIXED_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability }, EntityRules.FixedBlocker)
{
    protected override HitTypes SplashedBy => Durability < 2 ? HitTypes.All : HitTypes.None;
}

/// <summary>A box that hits the four adjacent tiles when it is destroyed. Several of these boxes side by side can start a chain reaction.</summary>
public class ChainObstaclePiece : DurableEntity<DurabilityParameter>
{
    public ChainObstaclePiece(int durability) : base(EntityIndex.CHAIN_OBSTACLE_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.FixedBlocker, HitTypes.MatchOrRainbow) =>
        Ability = new RemoveSameAdjacentPieceAbility(EntityIndex.CHAIN_OBSTACLE_PIECE);
}

/// <summary>A box that sends out fly-away pieces when it is destroyed.</summary>
public class FlyAwayBlockerPiece(int durability, int flyCount)
    : DurableEntity<CountAndDurabilityParameter>(EntityIndex.FLY_AWAY_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability, Count = flyCount }, EntityRules.FixedBlocker | EntityRules.PreventSwap, HitTypes.Match)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        var result = base.Hit(controller, parentTile, hitType, hitAbility);
        if (result.Destroyed) Ability = new FlyAwayAbility(Parameter.Count);
        return result;
    }
}
