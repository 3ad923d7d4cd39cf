namespace Dovudaz;

/// <summary>The connected pieces of one colour on a board. The tap game asks for them between one refresh and the next.</summary>
public static class ColorGroups
{
    extension(Tile tile)
    {
        /// <summary>The tile's group, itself included; null without one, or before it was looked for.</summary>
        public IReadOnlyList<Tile>? CachedColorConnectedTiles => Cache.Of(tile)[tile.Index];

        /// <summary>Looks for the tile's group and tells it to all tiles of it.</summary>
        /// <param name="force">Also when one is known.</param>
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

    /// <summary>After each tap, and when the board has settled. Pieces look different in a group, so the view draws them anew.</summary>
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

    /// <summary>The groups of one session, by the tiles' indices: boards of other games have no room for them.</summary>
    private sealed class Cache(IPlayGameController controller)
    {
        private readonly IReadOnlyList<Tile>?[] _groups = new IReadOnlyList<Tile>?[controller.Tiles.Count];

        public IReadOnlyList<Tile>? this[int index]
        {
            get => _groups[index];
            set => _groups[index] = value;
        }

        public static Cache Of(Tile tile) => ((IPlayGameController)tile.Controller).Registry(session => new Cache(session));
    }
}
