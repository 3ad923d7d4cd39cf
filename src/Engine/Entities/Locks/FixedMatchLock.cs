namespace Dovudaz;

/// <summary>Chains a piece to its tile. The piece still matches; the chain takes the hits.</summary>
public class FixedMatchLock(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.FIXED_MATCH_LOCK, Layer.LOCK, new() { Durability = durability },
        (Rules.Lock & ~Rules.CanMove) | Rules.PreventMove | Rules.PreventSwap | Rules.PreventSplashHit
        | Rules.PreventShuffle | Rules.PreventSpread);
