namespace Dovudaz;

/// <summary>Tiles and positions of entities that cover a rectangle. Tiles are ordered column by column, each from the bottom.</summary>
public static class RectExtension
{
    public static List<Tile> GetTiles(this IRect rect, IGameController controller) => rect.GetTilesAt(controller, rect.X, rect.Y);

    /// <summary>The tiles that the entity would cover at another position. Tiles outside the board are left out.</summary>
    public static List<Tile> GetTilesAt(this IRect rect, IGameController controller, int x, int y) =>
        RectChecker.GetRectTiles(controller, x, y, rect.Width, rect.Height);

    /// <summary>The tiles that the entity would cover at the new position, and its new lower left tile.</summary>
    public static (List<Tile> Tiles, Tile? Pivot) GetRectInfoFromPosition(this IRect rect, IGameController controller, int x, int y) =>
        (rect.GetTilesAt(controller, x, y), controller.GetTile(x, y));

    /// <inheritdoc cref="GetRectInfoFromPosition"/>
    public static (List<Tile> Tiles, Tile? Pivot) GetRectInfoFromDiff(this IRect rect, IGameController controller, int x, int y) =>
        rect.GetRectInfoFromPosition(controller, rect.X + x, rect.Y + y);

    /// <inheritdoc cref="GetRectInfoFromPosition"/>
    public static (List<Tile> Tiles, Tile? Pivot) GetRectInfoFromDirection(this IRect rect, IGameController controller, Direction direction, int distance)
    {
        var (x, y) = direction.Offset();
        return rect.GetRectInfoFromDiff(controller, x * distance, y * distance);
    }

    public static void SetPivot(this IRect rect, Tile tile)
    {
        rect.X = tile.X;
        rect.Y = tile.Y;
    }

    /// <summary>Moves the entity by the distance between the two tiles. Returns its old and its new lower left tile.</summary>
    public static (Tile From, Tile To) Relocate(this IRect rect, IGameController controller, Tile dropFromTile, Tile dropToTile)
    {
        var entity = (Entity)rect;
        var from = controller.GetTile(rect.X, rect.Y) ?? dropFromTile;
        var to = controller.GetTile(rect.X + dropToTile.X - dropFromTile.X, rect.Y + dropToTile.Y - dropFromTile.Y)
            ?? throw new InvalidOperationException($"{entity} would leave the board from {dropFromTile} to {dropToTile}.");

        foreach (var tile in rect.GetTiles(controller)) tile.RemoveEntity(entity);
        rect.SetPivot(to);
        foreach (var tile in rect.GetTiles(controller)) tile.AddOrUpdateEntity(entity);
        return (from, to);
    }
}
