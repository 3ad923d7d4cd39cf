namespace Dovudaz;

// Locks with a piece that can still match. The lock takes the hit.

/// <summary>Fixes a piece to its tile.</summary>
public class FixedMatchLock(int durability) : Lock(EntityIndex.FIXED_MATCH_LOCK, durability,
    FixedNature | Nature.PreventMove | Nature.PreventSwap | Nature.PreventSplashHit);

/// <summary>Falls together with its piece.</summary>
public class MovableMatchLock(int durability) : Lock(EntityIndex.MOVABLE_MATCH_LOCK, durability,
    MovableNature | Nature.PreventSwap | Nature.PreventSplashHit);

/// <summary>Stays on its tile while pieces fall through. All hits count, even several in one frame.</summary>
public class PassThroughMatchLock(int durability) : Lock(EntityIndex.PASS_THROUGH_MATCH_LOCK, durability,
    (FixedNature & ~Nature.PreventShuffle) | Nature.PreventSwap | Nature.PreventSplashHit)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        WearDown();
}

/// <summary>Fixes a piece to its tile and makes it match regardless of its kind. Adjacent hits count, too.</summary>
public class UnmovableMatchLock(int durability) : Lock(EntityIndex.UNMOVABLE_MATCH_LOCK, durability,
    (FixedNature & ~(Nature.PreventShuffle | Nature.PreventSpread)) | Nature.PreventMove | Nature.PreventSwap | Nature.CanMatch,
    HitTypes.MatchOrRainbow);
