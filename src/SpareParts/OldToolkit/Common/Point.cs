namespace Coppermere.OldToolkit;

/// <summary>A cell of a grid.</summary>
public record struct Point(int X, int Y)
{
    public static readonly Point Empty;

    // By direction, from north clockwise. To these, south is where y grows.
    private static readonly Point[] Offsets = [new(0, -1), new(1, -1), new(1, 0), new(1, 1), new(0, 1), new(-1, 1), new(-1, 0), new(-1, -1)];

    /// <summary>The nearest cell whose coordinates lie between the bounds.</summary>
    public Point(int x, int y, int min, int max) : this(Math.Clamp(x, min, max), Math.Clamp(y, min, max)) { }

    public enum CardinalDirection { None = -1, N, NE, E, SE, S, SW, W, NW }

    public static Point operator -(Point one, Point other) => new(one.X - other.X, one.Y - other.Y);

    public void Set(Point other) => this = other;

    public void Set(int x, int y) => this = new(x, y);

    /// <summary>Becomes the way from the second point to the first.</summary>
    public void SetFromOffset(Point p1, Point p2) => this = p1 - p2;

    /// <inheritdoc cref="SetFromOffset(Point, Point)"/>
    public void SetFromOffset(Point p1, Point p2, int min, int max) => this = new(p1.X - p2.X, p1.Y - p2.Y, min, max);

    public readonly float DistanceTo(Point other)
    {
        var (x, y) = this - other;
        return MathF.Sqrt(x * x + y * y);
    }

    /// <summary>Side by side, not only corner to corner.</summary>
    public readonly bool Adjacent(Point other) => DistanceTo(other) == 1;

    /// <summary>Where this cell lies as seen from the other.</summary>
    public readonly CardinalDirection DirectionTo(Point other) =>
        (CardinalDirection)Array.IndexOf(Offsets, new(Math.Sign(X - other.X), Math.Sign(Y - other.Y)));

    public override readonly string ToString() => $"[{X},{Y}]";
}
