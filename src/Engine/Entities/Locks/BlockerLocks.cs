namespace Dovudaz;

// Locks whose pieces can't match.

public class BlockerLock(int durability) : Lock(EntityIndex.BLOCKER_LOCK, durability,
    FixedRules | EntityRules.PreventMove | EntityRules.PreventMatch, HitTypes.MatchOrRainbow);

/// <summary>A lock that stays on its tile. Pieces fall through the tile, but can't match on it.</summary>
public class PassableBlockerLock(int durability) : Lock(EntityIndex.PASSABLE_BLOCKER_LOCK, durability,
    FixedRules | EntityRules.PreventSwap | EntityRules.PreventMatch, HitTypes.MatchOrRainbow)
{
    /// <summary>Upper limit for the durability after a hit, even if the level sets a higher one.</summary>
    public virtual int DurabilityMax => 1;

    public override int Durability
    {
        set => base.Durability = Math.Clamp(value, 0, DurabilityMax);
    }
}

/// <summary>A lock that holds a captive. The captive is freed when no capture lock covers it. All adjacent hits count.</summary>
public class CaptureLock(int durability) : Lock(EntityIndex.CAPTURE_LOCK, durability,
    FixedRules | EntityRules.PreventMove | EntityRules.PreventMatch | EntityRules.RefusePiece, HitTypes.All)
{
    private long _hitFrame;

    /// <summary>Counts one hit per frame, except for hits of type <see cref="HitType.INFINITE"/>.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (hitType != HitType.INFINITE)
        {
            if (MatchState != MatchState.READY) return HitResult.PREVENT;
            if (_hitFrame == controller.FrameCount) return HitResult.NONE;
        }

        _hitFrame = controller.FrameCount;
        return TakeDamage();
    }
}

/// <summary>Like <see cref="CaptureLock"/>, but falls together with its captive.</summary>
public class MovableCaptureLock(int durability) : Lock(EntityIndex.MOVABLE_CAPTURE_LOCK, durability,
    MovableRules | EntityRules.PreventSwap | EntityRules.PreventMatch | EntityRules.RefusePiece, HitTypes.All)
{
    /// <summary>Places the lock. Removes the piece below it unless that is a captive.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        base.Apply(controller, tile);
        if (tile?.GetEntity(Layer) is MovableCaptureLock && tile.Piece is { Index: not EntityIndex.CAPTURE_PIECE } piece) tile.DestroyEntity(piece);
    }

    /// <summary>Removes the lock. Adds a normal piece if the lock was empty.</summary>
    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        var isEmpty = tile is { Piece: null } && tile.HasEntity(Index);
        base.UndoApply(controller, tile);
        if (isEmpty) tile!.ValidatePiece(Layer.PIECE);
    }
}
