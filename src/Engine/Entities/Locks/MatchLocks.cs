namespace Dovudaz;

// The piece beneath still matches; the lock takes the hit.

/// <summary>Chains a piece to its tile.</summary>
public class FixedMatchLock(int durability) : Lock(EntityIndex.FIXED_MATCH_LOCK, durability,
    FixedNature | Nature.PreventMove | Nature.PreventSwap | Nature.PreventSplashHit);

/// <summary>Falls with its piece.</summary>
public class MovableMatchLock(int durability) : Lock(EntityIndex.MOVABLE_MATCH_LOCK, durability,
    MovableNature | Nature.PreventSwap | Nature.PreventSplashHit);

/// <summary>Stays while pieces fall through. Every single hit counts, several in one frame too.</summary>
public class PassThroughMatchLock(int durability) : Lock(EntityIndex.PASS_THROUGH_MATCH_LOCK, durability,
    (FixedNature & ~Nature.PreventShuffle) | Nature.PreventSwap | Nature.PreventSplashHit)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        WearDown();
}

/// <summary>Chains a piece that matches whatever it is, and wears down from the side too.</summary>
public class UnmovableMatchLock(int durability) : Lock(EntityIndex.UNMOVABLE_MATCH_LOCK, durability,
    (FixedNature & ~(Nature.PreventShuffle | Nature.PreventSpread)) | Nature.PreventMove | Nature.PreventSwap | Nature.CanMatch,
    HitTypes.MatchOrRainbow);
