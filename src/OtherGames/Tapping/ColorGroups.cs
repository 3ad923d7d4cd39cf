namespace Dovudaz;

/// <summary>Groups of connected pieces with the same color. The groups are cached until the next refresh.</summary>
public static class ColorGroups
{
    extension(Tile tile)
    {
        /// <summary>Group of this tile, including the tile. Null if the tile has no group, or if the group hasn't been searched for yet.</summary>
        public IReadOnlyList<Tile>? CachedColorConnectedTiles => Cache.Of(tile)[tile.Index];

        /// <summary>Finds this tile's group and caches it for all tiles of the group.</summary>
        /// <param name="force">Searches again even if the group is cached.</param>
        public void FindColorConnectedTiles(bool force)
        {
            var groups = Cache.Of(tile);
            if (groups[tile.Index] is not null && !force) return;

            List<Tile> group = [];
            SameMatchTraverseUtility.TraverseColorConnectedTilesRecursive(tile, group);
            foreach (var member in group) groups[member.Index] = group;
            if (group.Count == 0) groups[tile.Index] = null;
        }

        public void ClearCachedColorConnectedTiles() => Cache.Of(tile)[tile.Index] = null;
    }

    /// <summary>Updates the groups after each tap and when the board has settled. Redraws all pieces, because they look different in a group.</summary>
    public static void Refresh(IPlayGameController controller)
    {
        foreach (var tile in controller.PlayingTiles) tile.ClearCachedColorConnectedTiles();
        foreach (var tile in controller.PlayingTiles) tile.FindColorConnectedTiles(force: false);
        if (controller.View is not { } view) return;

        foreach (var tile in controller.PlayingTiles)
        {
            if (tile.Piece is { } piece) view.OnUpdateEntity(tile, piece);
        }
    }

    /// <summary>Groups of one session, by tile index.</summary>
    private sealed class Cache(IPlayGameController controller)
    {
        private readonly IReadOnlyList<Tile>?[] _groups = new IReadOnlyList<Tile>?[controller.Tiles.Count];

        public IReadOnlyList<Tile>? this[int index]
        {
            get => _groups[index];
            set => _groups[index] = value;
        }

        public static Cache Of(Tile tile) => ((IPlayGameController)tile.Controller).GetShared(session => new Cache(session));
    }
}
