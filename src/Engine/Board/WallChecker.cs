namespace Dovudaz;

/// <summary>Walls stand on the upper and the right edge of a tile.</summary>
public static class WallChecker
{
    /// <summary>Whether walls close the way between two tiles beside each other, corner to corner included.</summary>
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

    /// <summary>Two walls that meet in the upper right corner close the way through it.</summary>
    private static bool HasWallOnAscending(Tile a) =>
        IsClosed(HasTop(a), HasRight(a), HasTop(a.Right), HasRight(a.Up));

    /// <summary>The same for the lower right corner, with <paramref name="b"/> beyond it.</summary>
    private static bool HasWallOnDescending(Tile a, Tile b) =>
        IsClosed(HasTop(a.Down), HasRight(a), HasTop(b), HasRight(a.Down));

    // Of the four walls around a corner, given as left, near, right, far, any two close it but the two that leave the
    // way open on the far side.
    private static bool IsClosed(bool left, bool near, bool right, bool far) =>
        (left && near) || (left && right) || (near && far) || (right && far);

    private static bool HasTop(Tile? tile) => tile?.HasLayer(Layer.TOP_WALL) == true;

    private static bool HasRight(Tile? tile) => tile?.HasLayer(Layer.RIGHT_WALL) == true;
}
