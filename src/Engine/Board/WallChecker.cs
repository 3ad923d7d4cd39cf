namespace Dovudaz;

/// <summary>Checks for walls, which stand on the upper and right edges of tiles.</summary>
public static class WallChecker
{
    /// <summary>Walls block the way between two neighboring tiles, including diagonal ones.</summary>
    public static bool HasWall(Tile a, Tile b)
    {
        if (!a.MayHaveWalls) return false;

        return (a.X - b.X, a.Y - b.Y) switch
        {
            (1, 0) => HasRight(b),
            (-1, 0) => HasRight(a),
            (0, 1) => HasTop(b),
            (0, -1) => HasTop(a),
            (1, -1) => HasWallOnDescending(b, a),
            (-1, 1) => HasWallOnDescending(a, b),
            (1, 1) => HasWallOnAscending(b),
            (-1, -1) => HasWallOnAscending(a),
            _ => false,
        };
    }

    /// <summary>Walls block the way through the upper right corner of the tile.</summary>
    private static bool HasWallOnAscending(Tile a) =>
        IsClosed(HasTop(a), HasRight(a), HasTop(a.Right), HasRight(a.Up));

    /// <summary>Walls block the way through the lower right corner of <paramref name="a"/> to <paramref name="b"/>.</summary>
    private static bool HasWallOnDescending(Tile a, Tile b) =>
        IsClosed(HasTop(a.Down), HasRight(a), HasTop(b), HasRight(a.Down));

    // Whether the walls that meet at a corner block the diagonal way through it. Two walls do, unless they only enclose a tile beside the way.
    private static bool IsClosed(bool left, bool near, bool right, bool far) =>
        (left && near) || (left && right) || (near && far) || (right && far);

    private static bool HasTop(Tile? tile) => tile?.HasLayer(Layer.TOP_WALL) == true;

    private static bool HasRight(Tile? tile) => tile?.HasLayer(Layer.RIGHT_WALL) == true;
}
