namespace Dovudaz;

/// <summary>A box in place of a piece: matches beside it and every direct hit wear it down.</summary>
public class FixedBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        Nature.FixedBlocker | Nature.PreventSwap, HitTypes.MatchOrRainbow);

/// <summary>Only direct hits reach it: those of special pieces and boosters.</summary>
public class FixedSpecialBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_SPECIAL_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        Nature.FixedBlocker | Nature.PreventSwap);

/// <summary>Every hit tells, none breaks it.</summary>
public class PermanentBlockerPiece() : Piece<ZeroParameter>(EntityIndex.PERMANENT_BLOCKER_PIECE, new(),
    Nature.FixedBlocker | Nature.PreventSwap | Nature.CannotDestroy, HitTypes.MatchOrRainbow)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? new(Changed: true, Destroyed: false, PreventHit: true) : HitResult.PREVENT;
}

/// <summary>Direct hits wear it down; when it is nearly broken, any hit beside it will do.</summary>
public class MixedBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.MIXED_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability }, Nature.FixedBlocker)
{
    protected override HitTypes SplashedBy => Durability < 2 ? HitTypes.All : HitTypes.None;
}

/// <summary>Strikes its neighbours when it breaks, and so sets off a chain of them.</summary>
public class ChainObstaclePiece : DurableEntity<DurabilityParameter>
{
    public ChainObstaclePiece(int durability) : base(EntityIndex.CHAIN_OBSTACLE_PIECE, Layer.PIECE,
        new() { Durability = durability }, Nature.FixedBlocker, HitTypes.MatchOrRainbow) =>
        Ability = new RemoveSameAdjacentPieceAbility(EntityIndex.CHAIN_OBSTACLE_PIECE);
}

/// <summary>Sends out fly-aways when hits have broken it.</summary>
public class FlyAwayBlockerPiece(int durability, int flyCount)
    : DurableEntity<CountAndDurabilityParameter>(EntityIndex.FLY_AWAY_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability, Count = flyCount }, Nature.FixedBlocker | Nature.PreventSwap, HitTypes.Match)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        var result = base.Hit(controller, parentTile, hitType, hitAbility);
        if (result.Destroyed) Ability = new FlyAwayAbility(Parameter.Count);
        return result;
    }
}
