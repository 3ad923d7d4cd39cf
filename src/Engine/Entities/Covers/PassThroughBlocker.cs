namespace Dovudaz;

/// <summary>A blocker that fills a tile instead of a piece. Falling pieces pass through it.</summary>
public class PassThroughBlocker(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.PASS_THROUGH_BLOCKER, Layer.PASS_THROUGH, new() { Durability = durability },
        EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.IsExcludePiece | EntityRules.CanPassThrough, HitTypes.MatchOrRainbow);
