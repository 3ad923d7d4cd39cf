namespace Dovudaz;

/// <summary>Column and row of a board. There may be no tile at this position.</summary>
public record struct Coordinate(int Column, int Row)
{
    /// <summary>Moves one step. Ignores values that aren't one of the eight directions.</summary>
    public void Move(Direction direction)
    {
        var (right, up) = direction.Offset();
        (Column, Row) = (Column + right, Row + up);
    }
}
