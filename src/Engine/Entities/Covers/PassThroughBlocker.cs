namespace Dovudaz;

/// <summary>Fills a tile that has no piece of its own; falling pieces pass through.</summary>
public class PassThroughBlocker(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.PASS_THROUGH_BLOCKER, Layer.PASS_THROUGH, new() { Durability = durability },
        Rules.FixedBlocker | Rules.PreventSwap | Rules.IsExcludePiece | Rules.CanPassThrough, HitTypes.MatchOrRainbow);
