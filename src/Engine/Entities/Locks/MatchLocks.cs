namespace Dovudaz;

// The piece beneath still matches; the lock takes the hit.

/// <summary>Chains a piece to its tile.</summary>
public class FixedMatchLock(int durability) : Lock(EntityIndex.FIXED_MATCH_LOCK, durability,
    FixedRules | Rules.PreventMove | Rules.PreventSwap | Rules.PreventSplashHit);

/// <summary>Falls with its piece.</summary>
public class MovableMatchLock(int durability) : Lock(EntityIndex.MOVABLE_MATCH_LOCK, durability,
    MovableRules | Rules.PreventSwap | Rules.PreventSplashHit);

/// <summary>Stays while pieces fall through. Every single hit counts, several in one frame too.</summary>
public class PassThroughMatchLock(int durability) : Lock(EntityIndex.PASS_THROUGH_MATCH_LOCK, durability,
    (FixedRules & ~Rules.PreventShuffle) | Rules.PreventSwap | Rules.PreventSplashHit)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        WearDown();
}

/// <summary>Chains a piece that matches whatever it is, and wears down from the side too.</summary>
public class UnmovableMatchLock(int durability) : Lock(EntityIndex.UNMOVABLE_MATCH_LOCK, durability,
    (FixedRules & ~(Rules.PreventShuffle | Rules.PreventSpread)) | Rules.PreventMove | Rules.PreventSwap | Rules.CanMatch,
    HitTypes.MatchOrRainbow);
