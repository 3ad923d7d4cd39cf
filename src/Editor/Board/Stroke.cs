namespace Custom;

/// <summary>The way of a hand over the board.</summary>
public static class Stroke
{
    /// <summary>
    /// Every cell that a straight way crosses, in its order, and the first one too. Each lies beside the one before it, so that
    /// nothing that is drawn has a gap, however fast the hand was.
    /// </summary>
    public static IEnumerable<(int X, int Y)> Cells(Vector2 from, Vector2 to)
    {
        var (x, y) = ((int)MathF.Floor(from.X), (int)MathF.Floor(from.Y));
        var (endX, endY) = ((int)MathF.Floor(to.X), (int)MathF.Floor(to.Y));
        var way = to - from;
        yield return (x, y);
        while ((x, y) != (endX, endY))
        {
            if (y == endY || (x != endX && ShareTo(x, from.X, way.X) < ShareTo(y, from.Y, way.Y))) x += Math.Sign(way.X);
            else y += Math.Sign(way.Y);
            yield return (x, y);
        }
    }

    // Of the way, until it leaves that column or row.
    private static float ShareTo(int cell, float from, float way) => (cell + (way > 0 ? 1 : 0) - from) / way;
}
