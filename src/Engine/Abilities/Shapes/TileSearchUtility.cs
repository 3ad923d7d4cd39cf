namespace Dovudaz;

/// <summary>What a search around a rectangle leaves out.</summary>
[Flags]
public enum FindSquareOption
{
    None = 0,
    ExcludeVertices = 1,
    ExcludeCenter = 2,
}

/// <summary>The tiles that abilities reach. Nothing on a tile stops a search, only the board's and the section's edge.</summary>
public static class TileSearchUtility
{
    public const int NoLimit = -1;

    /// <summary>Walks in a direction; the start is not included.</summary>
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
    /// The tiles around one, row by row from below: a rhombus, or a square that loses its corners from range 2 on.
    /// </summary>
    public static void FindTileWithRange(IPlayGameController controller, Tile center, List<Tile> affectedTiles, int explosionRange,
        bool isRhombus)
    {
        var steps = isRhombus ? explosionRange : explosionRange + 1;
        for (var y = center.Y - explosionRange; y <= center.Y + explosionRange; y++)
        {
            for (var x = center.X - explosionRange; x <= center.X + explosionRange; x++)
            {
                if (Math.Abs(x - center.X) + Math.Abs(y - center.Y) > steps) continue;
                if (controller.GetTile(x, y) is { } tile && tile != center && controller.IsInsideCurrentCamera(tile))
                    affectedTiles.Add(tile);
            }
        }
    }

    /// <summary>
    /// The tiles of a rectangle and so many around it, column by column from the left. The section's edge does not stop it.
    /// </summary>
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

    /// <summary>The tiles in play whose pieces have the colour and take part in matches.</summary>
    public static List<Tile> FindColorTiles(IPlayGameController controller, ColorIndex color) =>
        controller.PlayingTiles.FindAll(tile => tile.GetColor() == color && !tile.PreventMatch());
}
