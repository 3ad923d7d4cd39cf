namespace Dovudaz;

/// <summary>A treasure, which falls like a piece and can cover several tiles. Players collect it on a treasure goal.</summary>
public class TreasurePiece(int width = 1, int height = 1) : EntityWithRect<RectParameter>(EntityIndex.TREASURE_PIECE, Layer.PIECE,
    new() { Width = width, Height = height }, EntityRules.Piece | EntityRules.PreventMatch | EntityRules.Validates), IValidateEntity
{
    /// <summary>True if the contents of one tile can slide sideways into the other.</summary>
    public static bool CanSideDropFrom(IGameController controller, Tile dropToTile, Tile dropFromTile) =>
        dropToTile.Visible && dropFromTile.Visible && dropToTile.SideSources.Contains(dropFromTile) && !CanDropFromGravityRiseDirection(controller, dropToTile);

    /// <summary>True if new pieces can reach the tile from a creator without sliding sideways.</summary>
    public static bool CanDropFromGravityRiseDirection(IGameController controller, Tile dropToTile)
    {
        HashSet<Tile> visited = []; // remembered because portals can form a ring
        return IsFed(dropToTile);

        bool IsFed(Tile tile)
        {
            if (tile.HasCreator()) return true;
            if (!visited.Add(tile)) return false;

            foreach (var source in tile.GravityRiseDirectionTiles)
            {
                if (!WallChecker.HasWall(source, tile) && RectChecker.HasSpace(controller, source, tile) && IsFed(source)) return true;
            }

            return false;
        }
    }

    public void Validate(Tile tile, IPlayGameController controller)
    {
        if (IsTreasureArrived(tile)) tile.Hit(controller, HitType.ARRIVED, hitAbility: null, hasSpread: false);
    }

    /// <summary>Conveyors can move only treasures that cover one tile.</summary>
    protected override EntityRules GetCurrentRules(EntityRules rules) =>
        base.GetCurrentRules(this is { Width: 1, Height: 1 } ? rules | EntityRules.CanMoveOnConveyor : rules);

    /// <summary>Destroys the treasure only if it has arrived at its goal. Ignores direction-clear abilities even there.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        parentTile.IsLocked() || hitAbility is DirectionClearAbility || !IsTreasureArrived(parentTile)
            ? HitResult.NONE
            : this.DestroyedByOneHit();

    /// <summary>True if treasures are collected wherever pieces stop falling, instead of on treasure goals.</summary>
    protected virtual bool CanAchievedWhenArrivedEndTiles() => false;

    protected virtual bool IsTreasureArrived(Tile tile) => tile.CanMove()
        && (CanAchievedWhenArrivedEndTiles() ? tile.Controller.Flow.DropEnds.Contains(tile.Index) : tile.HasEntity(EntityIndex.TREASURE_GOAL));
}

/// <summary>Marks a tile where treasures are collected.</summary>
public class TreasureGoal(Direction direction) : Goal<DirectionParameter>(EntityIndex.TREASURE_GOAL,
    Layer.TREASURE_GOAL, new() { Direction = direction }, EntityRules.CannotDestroy)
{
    public Direction Direction => Parameter.Direction;
}
