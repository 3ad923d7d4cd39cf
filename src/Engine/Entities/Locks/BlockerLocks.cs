namespace Dovudaz;

// The piece beneath takes no part in matches until the lock is gone.

public class BlockerLock(int durability) : Lock(EntityIndex.BLOCKER_LOCK, durability,
    FixedNature | Nature.PreventMove | Nature.PreventMatch, HitTypes.MatchOrRainbow);

/// <summary>Stays while pieces fall through.</summary>
public class PassableBlockerLock(int durability) : Lock(EntityIndex.PASSABLE_BLOCKER_LOCK, durability,
    FixedNature | Nature.PreventSwap | Nature.PreventMatch, HitTypes.MatchOrRainbow)
{
    /// <summary>No hit leaves more than this, however much a level asks for.</summary>
    public virtual int DurabilityMax => 1;

    public override int Durability
    {
        set => base.Durability = Math.Clamp(value, 0, DurabilityMax);
    }
}

/// <summary>Holds a captive, which leaves the board as soon as no such lock is over it. Whatever happens beside it counts.</summary>
public class CaptureLock(int durability) : Lock(EntityIndex.CAPTURE_LOCK, durability,
    FixedNature | Nature.PreventMove | Nature.PreventMatch | Nature.RefusePiece, HitTypes.All)
{
    private long _hitFrame;

    /// <summary>However much reaches it in one frame counts once.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (hitType != HitType.INFINITE)
        {
            if (MatchState != MatchState.READY) return HitResult.PREVENT;
            if (_hitFrame == controller.FrameCount) return HitResult.NONE;
        }

        _hitFrame = controller.FrameCount;
        return WearDown();
    }
}

/// <summary>The same, falling with its captive.</summary>
public class MovableCaptureLock(int durability) : Lock(EntityIndex.MOVABLE_CAPTURE_LOCK, durability,
    MovableNature | Nature.PreventSwap | Nature.PreventMatch | Nature.RefusePiece, HitTypes.All)
{
    /// <summary>Only a captive may be under it.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        base.Apply(controller, tile);
        if (tile?.GetEntity(Layer) is MovableCaptureLock && tile.Piece is { Index: not EntityIndex.CAPTURE_PIECE } piece) tile.DestroyEntity(piece);
    }

    /// <summary>An empty one leaves a fruit.</summary>
    public override void UndoApply(IEditGameController controller, Tile? tile)
    {
        var isEmpty = tile is { Piece: null } && tile.HasEntity(Index);
        base.UndoApply(controller, tile);
        if (isEmpty) tile!.ValidatePiece(Layer.PIECE);
    }
}
