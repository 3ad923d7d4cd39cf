namespace Dovudaz;

/// <summary>A place on a board, whether there is a tile or not.</summary>
public record struct Coordinate(int Column, int Row)
{
    /// <summary>One step on; no step for anything but the eight directions.</summary>
    public void Move(Direction direction)
    {
        var (right, up) = direction.Offset();
        (Column, Row) = (Column + right, Row + up);
    }
}
