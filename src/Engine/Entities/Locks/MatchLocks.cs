namespace Dovudaz;

// Locks with a piece that can still match. The lock takes the hit.

/// <summary>Fixes a piece to its tile.</summary>
public class FixedMatchLock(int durability) : Lock(EntityIndex.FIXED_MATCH_LOCK, durability,
    FixedRules | EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.PreventSplashHit);

/// <summary>Falls together with its piece.</summary>
public class MovableMatchLock(int durability) : Lock(EntityIndex.MOVABLE_MATCH_LOCK, durability,
    MovableRules | EntityRules.PreventSwap | EntityRules.PreventSplashHit);

/// <summary>Stays on its tile while pieces fall through. All hits count, even several in one frame.</summary>
public class PassThroughMatchLock(int durability) : Lock(EntityIndex.PASS_THROUGH_MATCH_LOCK, durability,
    (FixedRules & ~EntityRules.PreventShuffle) | EntityRules.PreventSwap | EntityRules.PreventSplashHit)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        TakeDamage();
}

/// <summary>Fixes a piece to its tile and makes it match regardless of its kind. Adjacent hits count, too.</summary>
public class UnmovableMatchLock(int durability) : Lock(EntityIndex.UNMOVABLE_MATCH_LOCK, durability,
    (FixedRules & ~(EntityRules.PreventShuffle | EntityRules.PreventSpread)) | EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.CanMatch,
    HitTypes.MatchOrRainbow);
