namespace Dovudaz;

/// <summary>Fills a tile that has no piece of its own; falling pieces pass through.</summary>
public class PassThroughBlocker(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.PASS_THROUGH_BLOCKER, Layer.PASS_THROUGH, new() { Durability = durability },
        Nature.FixedBlocker | Nature.PreventSwap | Nature.IsExcludePiece | Nature.CanPassThrough, HitTypes.MatchOrRainbow);
