namespace Dovudaz;

// Locks with a piece that can still match. The lock takes the hit.

/// <summary>A lock that fixes its piece to the tile. The piece can still match.</summary>
public class FixedMatchLock(int durability) : Lock(EntityIndex.FIXED_MATCH_LOCK, durability,
    FixedRules | EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.PreventSplashHit);

/// <summary>A lock that falls together with its piece. The piece can still match.</summary>
public class MovableMatchLock(int durability) : Lock(EntityIndex.MOVABLE_MATCH_LOCK, durability,
    MovableRules | EntityRules.PreventSwap | EntityRules.PreventSplashHit);

/// <summary>A lock that stays on its tile while pieces fall through and match. All hits count, even several in one frame.</summary>
public class PassThroughMatchLock(int durability) : Lock(EntityIndex.PASS_THROUGH_MATCH_LOCK, durability,
    (FixedRules & ~EntityRules.PreventShuffle) | EntityRules.PreventSwap | EntityRules.PreventSplashHit)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        TakeDamage();
}

/// <summary>A lock that fixes its piece to the tile. The piece can still match. Adjacent matches damage the lock, too.</summary>
public class UnmovableMatchLock(int durability) : Lock(EntityIndex.UNMOVABLE_MATCH_LOCK, durability,
    (FixedRules & ~(EntityRules.PreventShuffle | EntityRules.PreventSpread)) | EntityRules.PreventMove | EntityRules.PreventSwap | EntityRules.CanMatch,
    HitTypes.MatchOrRainbow);
