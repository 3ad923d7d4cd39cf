namespace Dovudaz;

/// <summary>A piece that walks along its road: one tile for each step that it has collected during the turn.</summary>
public abstract class FollowerPiece(EntityIndex index, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    : Piece<ZeroParameter>(index, new(), FollowerRules | rules, splashedBy)
{
    private const EntityRules FollowerRules =
        (EntityRules.Piece & ~EntityRules.CanMove) | EntityRules.PreventMatch | EntityRules.PreventSpread | EntityRules.HasChangingRules;

    /// <summary>Collected steps that have not been used yet.</summary>
    public int HitCount { get; set; }

    /// <summary>True while the follower is being moved along its road. It never falls.</summary>
    public bool CanMoveTemporary { get; set; }

    protected override EntityRules GetCurrentRules(EntityRules rules) => CanMoveTemporary ? rules | EntityRules.CanMove : rules;
}

/// <summary>A follower that lies above the pieces and moves one tile along its road for every hit.</summary>
public class FollowerBlockerPiece : FollowerPiece
{
    public FollowerBlockerPiece() : base(EntityIndex.FOLLOWER_BLOCKER_PIECE, EntityRules.None, HitTypes.MatchOrRainbow) =>
        Layer = Layer.FOLLOWER;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY) return HitResult.PREVENT;
        if (hitAbility is DirectionClearAbility) return HitResult.NONE;

        HitCount++;
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }
}

/// <summary>A follower that moves one tile along its road for every <see cref="FollowerSenderPiece"/> destroyed anywhere on the board.</summary>
public class FollowerReceiverPiece() : FollowerPiece(EntityIndex.FOLLOWER_RECEIVER_PIECE, EntityRules.NotifiedOfDestruction)
{
    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity)
    {
        if (destroyedEntity.Index == EntityIndex.FOLLOWER_SENDER_PIECE) HitCount++;
        return false;
    }
}

/// <summary>A colored piece that moves every <see cref="FollowerReceiverPiece"/> by one tile when it is destroyed.</summary>
public class FollowerSenderPiece(ColorIndex color)
    : ColoredPiece<ColorParameter>(EntityIndex.FOLLOWER_SENDER_PIECE, new() { Color = color });

/// <summary>End of the road. A follower that arrives here leaves the board together with the goal.</summary>
public class FollowerGoal : Goal<ZeroParameter>
{
    public FollowerGoal(int displayType = 0) : base(EntityIndex.FOLLOWER_GOAL, Layer.PANEL, new(),
        EntityRules.FixedBlocker | EntityRules.PreventSplashHit | EntityRules.IsExcludePiece) => DisplayType = displayType;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        parentTile.IsLocked() || !parentTile.HasLayer(Layer.TREASURE_GOAL) ? HitResult.NONE : this.DestroyedByOneHit();
}
