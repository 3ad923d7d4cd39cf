namespace Custom;

/// <summary>Path of the pointer over the board.</summary>
public static class Stroke
{
    /// <summary>
    /// Returns all cells that a straight line crosses, in order, including the first. Each cell is adjacent to the one
    /// before, so that even fast strokes have no gaps.
    /// </summary>
    public static IEnumerable<(int X, int Y)> Cells(Vector2 from, Vector2 to)
    {
        var (x, y) = ((int)MathF.Floor(from.X), (int)MathF.Floor(from.Y));
        var (endX, endY) = ((int)MathF.Floor(to.X), (int)MathF.Floor(to.Y));
        var offset = to - from;
        yield return (x, y);
        while ((x, y) != (endX, endY))
        {
            if (y == endY || (x != endX && ShareTo(x, from.X, offset.X) < ShareTo(y, from.Y, offset.Y))) x += Math.Sign(offset.X);
            else y += Math.Sign(offset.Y);
            yield return (x, y);
        }
    }

    // Returns how far the line runs before it leaves this column or row: 0 is the line's start, 1 its end.
    private static float ShareTo(int cell, float from, float offset) => (cell + (offset > 0 ? 1 : 0) - from) / offset;
}
