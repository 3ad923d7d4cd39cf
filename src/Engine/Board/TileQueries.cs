namespace Dovudaz;

/// <summary>What can be asked of a tile beyond what the board asks every frame.</summary>
public static class TileQueries
{
    extension(Tile tile)
    {
        public List<(Tile Own, Tile Neighbour)> AdjacentTilesWithThis => tile.AdjacentTiles.ToList().ConvertAll(neighbour => (tile, neighbour));

        public EntrancePortal? EntrancePortal => tile.GetEntity(Layer.PORTAL) as EntrancePortal;

        public ExitPortal? ExitPortal => tile.GetEntity(Layer.PORTAL) as ExitPortal;

        public ReverseGravityEntrancePortal? ReverseGravityEntrancePortal => tile.GetEntity<ReverseGravityEntrancePortal>();

        public ReverseGravityExitPortal? ReverseGravityExitPortal => tile.GetEntity<ReverseGravityExitPortal>();

        public IConveyor? Conveyor => tile.GetEntity(Layer.CONVEYOR) as IConveyor;

        public Tile? PrevConveyorTile => tile.Controller.GetConveyorTile(tile, isPrev: true);

        public Tile? NextConveyorTile => tile.Controller.GetConveyorTile(tile, isPrev: false);

        /// <summary>The tiles on both sides of where pieces fall from here.</summary>
        public IEnumerable<Tile?> DropFromSideDirectionTiles =>
            from direction in tile.GravityDirections
            where direction.IsStraight()
            from turned in new[] { direction.NextClockwise(), direction.NextCounterclockwise() }
            select tile.Next(turned);

        /// <summary>Pieces rise beside it, but not here.</summary>
        public bool IsRightBeforeReverseGravity() => !tile.IsReverseGravity() && tile.AdjacentTiles.ToList().Exists(other => other.IsReverseGravity());

        /// <summary>Whether another entity of the same kind and group lies here.</summary>
        public bool IsSameGroup<T>(T caller, bool includeHide) where T : class, IGroup =>
            (includeHide ? tile.GetEntityIncludeHide<T>() : tile.GetEntity<T>()) is { } own && own != caller && own.Group == caller.Group;

        public bool CanDroppedFromOther(Tile fromTile) => fromTile.CanDrop() && tile.CanDropped() && tile.CanRiseFrom(fromTile);

        public bool CanRiseToOther(Tile toTile) => toTile.CanDroppedFromOther(tile);

        public bool CanRiseToOtherWithoutCheckCanDrop(Tile toTile) => toTile.CanRiseFrom(tile);

        // Two tiles never feed each other.
        private bool CanRiseFrom(Tile source) => !(tile.IsReverseGravity() ? tile.RiseDirectionTiles : tile.DropDirectionTiles).Contains(source);
    }
}
