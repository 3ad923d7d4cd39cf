namespace Dovudaz;

/// <summary>Less common questions about a tile, which aren't needed in every frame.</summary>
public static class TileQueries
{
    extension(Tile tile)
    {
        public List<(Tile Tile, Tile Neighbor)> AdjacentTilesWithThis => tile.AdjacentTiles.ToList().ConvertAll(neighbor => (tile, neighbor));

        public EntrancePortal? EntrancePortal => tile.GetEntity(Layer.PORTAL) as EntrancePortal;

        public ExitPortal? ExitPortal => tile.GetEntity(Layer.PORTAL) as ExitPortal;

        public ReverseGravityEntrancePortal? ReverseGravityEntrancePortal => tile.GetEntity<ReverseGravityEntrancePortal>();

        public ReverseGravityExitPortal? ReverseGravityExitPortal => tile.GetEntity<ReverseGravityExitPortal>();

        public IConveyor? Conveyor => tile.GetEntity(Layer.CONVEYOR) as IConveyor;

        public Tile? PrevConveyorTile => tile.Controller.GetConveyorTile(tile, isPrev: true);

        public Tile? NextConveyorTile => tile.Controller.GetConveyorTile(tile, isPrev: false);

        /// <summary>The tiles on both sides of this one, at right angles to the direction in which pieces fall.</summary>
        public IEnumerable<Tile?> DropFromSideDirectionTiles =>
            from direction in tile.GravityDirections
            where direction.IsStraight()
            from turned in new[] { direction.NextClockwise(), direction.NextCounterclockwise() }
            select tile.Next(turned);

        /// <summary>A neighbor has reversed gravity, but this tile doesn't.</summary>
        public bool IsRightBeforeReverseGravity() => !tile.IsReverseGravity() && tile.AdjacentTiles.ToList().Exists(other => other.IsReverseGravity());

        /// <summary>The tile has another entity of the same type and group.</summary>
        public bool IsSameGroup<T>(T caller, bool includeHide) where T : class, IGroup =>
            (includeHide ? tile.GetEntityIncludeHide<T>() : tile.GetEntity<T>()) is { } other && other != caller && other.Group == caller.Group;

        public bool CanDroppedFromOther(Tile fromTile) => fromTile.CanDrop() && tile.CanDropped() && tile.CanRiseFrom(fromTile);

        public bool CanRiseToOther(Tile toTile) => toTile.CanDroppedFromOther(tile);

        public bool CanRiseToOtherWithoutCheckCanDrop(Tile toTile) => toTile.CanRiseFrom(tile);

        // Whether pieces can fall from the source into this tile. Not if they fall the other way, because two tiles never feed each other.
        private bool CanRiseFrom(Tile source) => !(tile.IsReverseGravity() ? tile.RiseDirectionTiles : tile.DropDirectionTiles).Contains(source);
    }
}
