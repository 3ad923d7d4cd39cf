namespace Dovudaz;

/// <summary>A box in place of a piece: matches beside it and every direct hit wear it down.</summary>
public class FixedBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        Rules.FixedBlocker | Rules.PreventSwap, HitTypes.MatchOrRainbow);
