namespace Dovudaz;

/// <summary>Parts that a search around a rectangle leaves out: the corners of the searched area, or the rectangle itself.</summary>
[Flags]
public enum FindSquareOption
{
    None = 0,
    ExcludeVertices = 1,
    ExcludeCenter = 2,
}

/// <summary>Finds the tiles that abilities reach. Entities never block a search; only the edges of the board and of the current camera section do.</summary>
public static class TileSearchUtility
{
    public const int NoLimit = -1;

    /// <summary>Adds the tiles in one direction to the list, without the start tile, up to the limit or the edge of the camera section.</summary>
    public static void FindAdjacentTile(IPlayGameController controller, Tile? tile, Direction direction, List<Tile> affectedTiles,
        int limit = NoLimit)
    {
        for (tile = tile?.Next(direction); limit != 0 && tile is not null && controller.IsInsideCurrentCamera(tile); limit--)
        {
            affectedTiles.Add(tile);
            tile = tile.Next(direction);
        }
    }

    /// <summary>
    /// Adds the tiles around the center, row by row from the bottom. The area is a rhombus, or a square whose corners are cut off: one tile each
    /// at a range of 2, three tiles each at a range of 3.
    /// </summary>
    public static void FindTileWithRange(IPlayGameController controller, Tile center, List<Tile> affectedTiles, int explosionRange,
        bool isRhombus)
    {
        var maxDistance = isRhombus ? explosionRange : explosionRange + 1;
        for (var y = center.Y - explosionRange; y <= center.Y + explosionRange; y++)
        {
            for (var x = center.X - explosionRange; x <= center.X + explosionRange; x++)
            {
                if (Math.Abs(x - center.X) + Math.Abs(y - center.Y) > maxDistance) continue;
                if (controller.GetTile(x, y) is { } tile && tile != center && controller.IsInsideCurrentCamera(tile))
                    affectedTiles.Add(tile);
            }
        }
    }

    /// <summary>Adds the tiles of a rectangle and its surroundings, column by column from the left. Ignores the edges of the camera section.</summary>
    public static void FindSquareTiles(IGameController controller, List<Tile> affectedTiles, int explosionRange, int centerX, int centerY,
        int width, int height, FindSquareOption option)
    {
        var (left, right) = (centerX - explosionRange, centerX + width - 1 + explosionRange);
        var (bottom, top) = (centerY - explosionRange, centerY + height - 1 + explosionRange);
        for (var x = left; x <= right; x++)
        {
            for (var y = bottom; y <= top; y++)
            {
                var isVertex = (x == left || x == right) && (y == bottom || y == top);
                var isCenter = x >= centerX && x < centerX + width && y >= centerY && y < centerY + height;
                if (isVertex && option.HasFlag(FindSquareOption.ExcludeVertices)) continue;
                if (isCenter && option.HasFlag(FindSquareOption.ExcludeCenter)) continue;
                if (controller.GetTile(x, y) is { } tile) affectedTiles.Add(tile);
            }
        }
    }

    /// <summary>Returns the tiles of the current camera section whose pieces have this color and can be matched.</summary>
    public static List<Tile> FindColorTiles(IPlayGameController controller, ColorIndex color) =>
        controller.PlayingTiles.FindAll(tile => tile.GetColor() == color && !tile.PreventMatch());
}
