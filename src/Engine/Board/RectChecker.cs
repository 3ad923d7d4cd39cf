namespace Dovudaz;

/// <summary>Checks whether pieces that cover several tiles have room to move.</summary>
public static class RectChecker
{
    public static bool HasSpace(IGameController controller, Tile dropFromTile, Tile dropToTile) =>
        !dropFromTile.HasRect() || dropFromTile.Piece is not IRect rect || !dropFromTile.Piece.CanMove()
        || HasSpace(controller, rect, dropFromTile, dropToTile);

    /// <summary>The tiles of a rectangle, column by column, each from the bottom. Tiles outside the board are left out.</summary>
    public static List<Tile> GetRectTiles(IGameController gameController, int posX, int posY, int width, int height)
    {
        var tiles = new List<Tile>(width * height);
        for (var column = posX; column < posX + width; column++)
        {
            for (var row = posY; row < posY + height; row++)
            {
                if (gameController.GetTile(column, row) is { } tile) tiles.Add(tile);
            }
        }

        return tiles;
    }

    /// <summary>Number of visible tiles that the piece would cover at this position; -1 outside the board or if another piece is in the way.</summary>
    public static int CalculateRectSpace(IGameController controller, int posX, int posY, IRect rectDropEntity, Entity dropEntity)
    {
        var tiles = GetRectTiles(controller, posX, posY, rectDropEntity.Width, rectDropEntity.Height);
        if (tiles.Count == 0) return -1;

        var visible = 0;
        foreach (var tile in tiles)
        {
            if (tile.Piece is { } other && other != dropEntity) return -1;
            if (tile.Visible) visible++;
        }

        return visible;
    }

    /// <summary>Pieces larger than one tile can only move in straight lines.</summary>
    public static bool CanDropByDirection(IRect rectDropEntity, Direction toDirection) =>
        toDirection != Direction.NONE || rectDropEntity is { Width: 1, Height: 1 };

    /// <summary>The next tile in a straight direction; null for diagonals.</summary>
    public static Tile? GetTileFromDirection(Tile tile, Direction direction) => direction.IsStraight() ? tile.Next(direction) : null;

    private static bool HasSpace(IGameController controller, IRect rect, Tile dropFromTile, Tile dropToTile)
    {
        var size = rect.Width * rect.Height;
        if (controller.GetTile(rect.X + dropToTile.X - dropFromTile.X, rect.Y + dropToTile.Y - dropFromTile.Y) is not { } root) return false;
        if (dropFromTile.GetEntity(Layer.PORTAL) is EntrancePortal && dropToTile.GetEntity(Layer.PORTAL) is ExitPortal && Space(root) != size) return false;

        var direction = dropFromTile.GetDirection(dropToTile);
        if (direction == Direction.NONE) return CanDropByDirection(rect, direction);

        // The piece can fall past positions that are partly outside the playing field, but not past another piece.
        for (var tile = root; tile is not null; tile = GetTileFromDirection(tile, direction))
        {
            var space = Space(tile);
            if (space == size) return true;
            if (space < 0) return false;
        }

        return false;

        int Space(Tile tile) => CalculateRectSpace(controller, tile.X, tile.Y, rect, (Entity)rect);
    }
}
