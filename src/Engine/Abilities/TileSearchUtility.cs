namespace Dovudaz;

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
}
