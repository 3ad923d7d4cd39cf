namespace Dovudaz;

/// <summary>Shortcuts for querying a board. <see cref="BoardFlow"/> contains the directions in which pieces fall.</summary>
public static class BoardQueries
{
    extension(IGameController board)
    {
        /// <summary>Tiles that a piece on this tile can fall to.</summary>
        public List<Tile> GetDropDirectionTiles(Tile tile) => Linked(board, board.Flow.Drops, tile);

        public List<Tile> GetDropDirectionTilesExceptPortal(Tile tile) => Linked(board, board.Flow.DropsExceptPortal, tile);

        public List<Tile> GetDropDirectionTilesInARow(Tile tile) => board.Tiles[tile.Index].DropDirectionTilesInARow;

        /// <summary>Tiles from which pieces fall onto this tile.</summary>
        public List<Tile> GetRiseDirectionTiles(Tile tile) => Linked(board, board.Flow.Rises, tile);

        public List<Tile> GetRiseDirectionTilesExceptPortal(Tile tile) => Linked(board, board.Flow.RisesExceptPortal, tile);

        public List<Tile> GetRectAreaTiles(IRect rect) => rect.GetTiles(board);

        public List<Tile> GetRectAreaTiles(int x, int y, int width, int height) => RectChecker.GetRectTiles(board, x, y, width, height);

        public Tile? GetTile(int x, int y, Direction direction) => direction.Offset() is var (right, up) ? board.GetTile(x + right, y + up) : null;

        public int GetIndex(int x, int y) => x + y * board.Width;

        public List<Tile> GetTilesByEntityIndex(EntityIndex entityIndex) => board.Tiles.FindAll(tile => tile.HasEntity(entityIndex));
    }

    private static List<Tile> Linked(IGameController board, int[][] links, Tile tile) => [.. links[tile.Index].Select(index => board.Tiles[index])];
}
