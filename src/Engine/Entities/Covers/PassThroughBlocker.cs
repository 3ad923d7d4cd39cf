namespace Dovudaz;

/// <summary>Fills a tile instead of a piece. Falling pieces pass through it.</summary>
public class PassThroughBlocker(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.PASS_THROUGH_BLOCKER, Layer.PASS_THROUGH, new() { Durability = durability },
        Nature.FixedBlocker | Nature.PreventSwap | Nature.IsExcludePiece | Nature.CanPassThrough, HitTypes.MatchOrRainbow);
