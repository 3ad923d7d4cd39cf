namespace Dovudaz;

// What a tile answers by the rules of the entities on it.
public partial class Tile
{
    /// <summary>Whether the tile's contents may be swapped with a neighbour's.</summary>
    public enum SwapState
    {
        Possible = 0,
        Empty = 1,
        Impossible = 2,
    }

    internal bool MayHaveWalls => _tally.Knows(Rules.IsWall);

    private bool IsEmpty => Entities.Count == 0;

    public SwapState GetSwapState() =>
        !Visible || Any(Rules.PreventSwap | Rules.PreventMove) || FlyAwayCount > 0 ? SwapState.Impossible
        : CanMove() ? SwapState.Possible
        : SwapState.Empty;

    public bool CanMove() => Allows(Rules.CanMove, Rules.PreventMove);

    /// <summary>What comes here stays here.</summary>
    public bool KeepsPiece() => Any(Rules.PreventMove);

    public bool PreventMove() => IsEmpty || Any(Rules.PreventMove);

    public bool CanMoveOnConveyor() => Visible && !IsEmpty && !Any(Rules.PreventMoveOnConveyor);

    public bool CanMatch() => Visible && _locked == 0 && Allows(Rules.CanMatch, Rules.PreventMatch);

    public bool PreventMatch() => !Visible || _locked > 0 || IsEmpty || Any(Rules.PreventMatch);

    public bool HasPreventMatchOrMoveEntity() => Any(Rules.PreventMatch | Rules.PreventMove);

    public bool CanSingleTouchActivation() =>
        Visible && Allows(Rules.HasSingleTouchActivation, Rules.PreventSingleTouch);

    public bool CanMerge() => !PreventMerge();

    public bool PreventMerge() => Any(Rules.PreventMerge);

    public bool CanSendSplashHit() => Visible && !IsEmpty && !Any(Rules.PreventSendSplashHit);

    /// <summary>An empty tile of the field takes a piece.</summary>
    public bool CanPlacePiece()
    {
        if (!Visible || Any(Rules.RefusePiece)) return false;
        return _hidden is null || _hidden.TrueForAll(entity => entity.CanPlacePiece());
    }

    public bool IsExcludePiece() => Any(Rules.IsExcludePiece);

    /// <summary>What can't leave again doesn't get in.</summary>
    public bool CanPassThrough() =>
        (Any(Rules.CanPassThrough) || (!Visible && CanPassThroughPiece)) && !Any(Rules.PreventMove) && Piece?.CanMove() != false;

    public bool HasCreator() => Any(Rules.IsCreator);

    /// <summary>A tile whose piece has to stay sits out, whatever lies over the piece.</summary>
    public bool CanShuffle() =>
        _locked == 0 && CanMove() && Allows(Rules.CanShuffle, Rules.PreventShuffle) && Piece?.CanShuffle() != false;

    public bool CanGrow() => Visible && _locked == 0 && !HasCreator() && Allows(Rules.CanGrow, Rules.PreventGrow);

    public bool CanPropagate() => _locked == 0 && Allows(Rules.CanPropagate, Rules.PreventPropagate);

    public bool PreventSpread() => !Visible || Any(Rules.IsCreator | Rules.PreventSpread);

    public bool PreventBossMove() => Any(Rules.PreventBossMove);

    public bool PreventClimberChange() => Any(Rules.PreventClimberChange);

    /// <summary>Whether a match here may leave a special piece.</summary>
    public bool CanMakeEntity() => Piece is null or { Index: EntityIndex.NORMAL_PIECE } && !Any(Rules.PreventSwap);

    public bool HasSpread() => HasEntity(EntityIndex.SPREAD);

    /// <summary>Whether a hit lays spread: it carries some and nothing shielded the ground.</summary>
    public bool CanCreateSpread(bool hasSpread, bool traverseAllEntities, bool preventSpread) =>
        hasSpread && traverseAllEntities && !preventSpread && !HasSpread();

    public bool HasLock() => Entities[Layer.LOCK] is
    {
        Index: EntityIndex.FIXED_CHANGEABLE_LOCK or EntityIndex.CAPTURE_LOCK or EntityIndex.BLOCKER_LOCK
            or EntityIndex.FIXED_MATCH_LOCK or EntityIndex.MOVABLE_MATCH_LOCK,
    };

    public bool HasObstacle() => HasLock() || !CanMatch();

    public bool HasRect() => Any(Rules.CoversRect);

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
        (_locked == 0 || hitType == HitType.INFINITE) && !HasCreator()
        && (hitAbility is null || _resistance is null || !_resistance.Contains(hitAbility));

    public bool CanReceiveSplash() => _locked == 0 && Visible && !Any(Rules.PreventSplashHit);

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

    private bool Any(Rules rules) => (Entities.Rules & rules) != 0;

    private bool Allows(Rules permission, Rules ban) => (Entities.Rules & (permission | ban)) == permission;
}
