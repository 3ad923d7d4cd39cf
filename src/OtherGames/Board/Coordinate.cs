namespace Dovudaz;

/// <summary>Position on a board. There may be no tile.</summary>
public record struct Coordinate(int Column, int Row)
{
    /// <summary>Moves one step. Does nothing unless the direction is one of the eight real ones.</summary>
    public void Move(Direction direction)
    {
        var (right, up) = direction.Offset();
        (Column, Row) = (Column + right, Row + up);
    }
}
