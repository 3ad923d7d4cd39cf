namespace Coppermere.OldToolkit;

/// <summary>Cell of a grid.</summary>
public record struct Point(int X, int Y)
{
    public static readonly Point Empty;

    // Offsets to the neighboring cells, in the order of CardinalDirection. Y grows towards the south.
    private static readonly Point[] Offsets = [new(0, -1), new(1, -1), new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1)];

    /// <summary>Limits both coordinates to the range from <paramref name="min"/> to <paramref name="max"/>.</summary>
    public Point(int x, int y, int min, int max) : this(Math.Clamp(x, min, max), Math.Clamp(y, min, max)) { }

    public enum CardinalDirection { None = -1, N, NE, E, SE, S, SW, W, NW }

    public static Point operator -(Point left, Point right) => new(left.X - right.X, left.Y - right.Y);

    public void Set(Point other) => this = other;

    public void Set(int x, int y) => this = new(x, y);

    /// <summary>Sets this to the offset from <paramref name="p2"/> to <paramref name="p1"/>.</summary>
    public void SetFromOffset(Point p1, Point p2) => this = p1 - p2;

    /// <inheritdoc cref="SetFromOffset(Point, Point)"/>
    public void SetFromOffset(Point p1, Point p2, int min, int max) => this = new(p1.X - p2.X, p1.Y - p2.Y, min, max);

    public readonly float DistanceTo(Point other)
    {
        var (x, y) = this - other;
        return MathF.Sqrt(x * x + y * y);
    }

    /// <summary>The cells share a side. Diagonal neighbors are not adjacent.</summary>
    public readonly bool Adjacent(Point other) => DistanceTo(other) == 1;

    /// <summary>Direction of this cell as seen from the other one.</summary>
    public readonly CardinalDirection DirectionTo(Point other) =>
        (CardinalDirection)Array.IndexOf(Offsets, new(Math.Sign(X - other.X), Math.Sign(Y - other.Y)));

    public override readonly string ToString() => $"[{X},{Y}]";
}
