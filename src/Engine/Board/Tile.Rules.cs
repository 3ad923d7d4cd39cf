namespace Dovudaz;

// What a tile allows, according to the rules of its entities.
public partial class Tile
{
    public enum SwapState
    {
        Possible = 0,
        Empty = 1,
        Impossible = 2,
    }

    internal bool MayHaveWalls => _tally.MayContain(EntityRules.IsWall);

    private bool IsEmpty => Entities.Count == 0;

    public SwapState GetSwapState() =>
        !Visible || Any(EntityRules.PreventSwap | EntityRules.PreventMove) || FlyAwayCount > 0 ? SwapState.Impossible
        : CanMove() ? SwapState.Possible
        : SwapState.Empty;

    public bool CanMove() => Allows(EntityRules.CanMove, EntityRules.PreventMove);

    /// <summary>Pieces can't leave this tile.</summary>
    public bool PreventsLeaving() => Any(EntityRules.PreventMove);

    public bool PreventMove() => IsEmpty || Any(EntityRules.PreventMove);

    public bool CanMoveOnConveyor() => Visible && !IsEmpty && !Any(EntityRules.PreventMoveOnConveyor);

    public bool CanMatch() => Visible && _locked == 0 && Allows(EntityRules.CanMatch, EntityRules.PreventMatch);

    public bool PreventMatch() => !Visible || _locked > 0 || IsEmpty || Any(EntityRules.PreventMatch);

    public bool HasPreventMatchOrMoveEntity() => Any(EntityRules.PreventMatch | EntityRules.PreventMove);

    public bool CanSingleTouchActivation() =>
        Visible && Allows(EntityRules.HasSingleTouchActivation, EntityRules.PreventSingleTouch);

    public bool CanMerge() => !PreventMerge();

    public bool PreventMerge() => Any(EntityRules.PreventMerge);

    public bool CanSendSplashHit() => Visible && !IsEmpty && !Any(EntityRules.PreventSendSplashHit);

    public bool CanPlacePiece()
    {
        if (!Visible || Any(EntityRules.RefusePiece)) return false;
        return _hidden is null || _hidden.TrueForAll(entity => entity.CanPlacePiece());
    }

    public bool IsExcludePiece() => Any(EntityRules.IsExcludePiece);

    /// <summary>Pieces can pass through the tile. False if they couldn't leave it again.</summary>
    public bool CanPassThrough() =>
        (Any(EntityRules.CanPassThrough) || (!Visible && CanPassThroughPiece)) && !Any(EntityRules.PreventMove) && Piece?.CanMove() != false;

    public bool HasCreator() => Any(EntityRules.IsCreator);

    /// <summary>The tile takes part in a shuffle. A lock or cover can allow it, but the piece must allow it as well.</summary>
    public bool CanShuffle() =>
        _locked == 0 && CanMove() && Allows(EntityRules.CanShuffle, EntityRules.PreventShuffle) && Piece?.CanShuffle() != false;

    public bool CanGrow() => Visible && _locked == 0 && !HasCreator() && Allows(EntityRules.CanGrow, EntityRules.PreventGrow);

    public bool CanPropagate() => _locked == 0 && Allows(EntityRules.CanPropagate, EntityRules.PreventPropagate);

    public bool PreventSpread() => !Visible || Any(EntityRules.IsCreator | EntityRules.PreventSpread);

    public bool PreventBossMove() => Any(EntityRules.PreventBossMove);

    public bool PreventClimberChange() => Any(EntityRules.PreventClimberChange);

    /// <summary>A match here may create a special piece.</summary>
    public bool CanMakeEntity() => Piece is null or { Index: EntityIndex.NORMAL_PIECE } && !Any(EntityRules.PreventSwap);

    public bool HasSpread() => HasEntity(EntityIndex.SPREAD);

    /// <summary>Whether a hit creates spread here. It must carry spread and reach the lowest layer, and no entity may prevent spread.</summary>
    public bool CanCreateSpread(bool hasSpread, bool traverseAllEntities, bool preventSpread) =>
        hasSpread && traverseAllEntities && !preventSpread && !HasSpread();

    public bool HasLock() => Entities[Layer.LOCK] is
    {
        Index: EntityIndex.FIXED_CHANGEABLE_LOCK or EntityIndex.CAPTURE_LOCK or EntityIndex.BLOCKER_LOCK
            or EntityIndex.FIXED_MATCH_LOCK or EntityIndex.MOVABLE_MATCH_LOCK,
    };

    public bool HasObstacle() => HasLock() || !CanMatch();

    public bool HasRect() => Any(EntityRules.CoversRect);

    public IRect? GetMovableRect()
    {
        if (!HasRect()) return null;
        foreach (var entity in Entities)
        {
            if (entity is IRect rect && entity.CanMove()) return rect;
        }

        return null;
    }

    public bool IsRootInRect(IRect rect) => rect.X == X && rect.Y == Y;

    public bool CanHit(Ability? hitAbility, HitType hitType) =>
        (_locked == _lockedOpenToHits || hitType == HitType.INFINITE) && !HasCreator()
        && (hitAbility is null || _resistance is null || !_resistance.Contains(hitAbility));

    public bool CanReceiveSplash() => _locked == _lockedOpenToHits && Visible && !Any(EntityRules.PreventSplashHit);

    public bool CanShow(DrawMode mode)
    {
        foreach (var entity in Entities)
        {
            if (!entity.CanShowTile(mode)) return false;
        }

        return Visible;
    }

    public int GetTotalScore()
    {
        var score = 0;
        foreach (var entity in Entities) score += entity.GetScore();
        return score;
    }

    private bool Any(EntityRules rules) => (Entities.Rules & rules) != 0;

    private bool Allows(EntityRules permission, EntityRules ban) => (Entities.Rules & (permission | ban)) == permission;
}
