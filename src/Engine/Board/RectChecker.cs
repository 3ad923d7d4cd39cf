namespace Dovudaz;

/// <summary>Whether a piece that covers a rectangle has room to move on.</summary>
public static class RectChecker
{
    public static bool HasSpace(IGameController controller, Tile dropFromTile, Tile dropToTile) =>
        !dropFromTile.HasRect() || dropFromTile.Piece is not IRect rect || !dropFromTile.Piece.CanMove()
        || HasSpace(controller, rect, dropFromTile, dropToTile);

    private static bool HasSpace(IGameController controller, IRect rect, Tile dropFromTile, Tile dropToTile)
    {
        var size = rect.Width * rect.Height;
        if (controller.GetTile(rect.X + dropToTile.X - dropFromTile.X, rect.Y + dropToTile.Y - dropFromTile.Y) is not { } root) return false;
        if (dropFromTile.GetEntity(Layer.PORTAL) is EntrancePortal && dropToTile.GetEntity(Layer.PORTAL) is ExitPortal
            && Space(controller, rect, root) != size)
            return false;

        var direction = dropFromTile.GetDirection(dropToTile);
        if (direction == Direction.NONE) return size == 1;

        // Places that lie partly off the field are passed over; another piece is in the way.
        for (var tile = root; tile is not null; tile = controller.GetTile(tile, direction))
        {
            var space = Space(controller, rect, tile);
            if (space == size) return true;
            if (space < 0) return false;
        }

        return false;
    }

    /// <summary>How many tiles of the field the rectangle would cover; −1 where another piece lies.</summary>
    private static int Space(IGameController controller, IRect rect, Tile root)
    {
        var visible = 0;
        foreach (var tile in rect.GetTilesAt(controller, root.X, root.Y))
        {
            if (tile.Piece is { } other && !ReferenceEquals(other, rect)) return -1;
            if (tile.Visible) visible++;
        }

        return visible;
    }
}
