namespace Dovudaz;

/// <summary>Position on a board, with or without a tile.</summary>
public record struct Coordinate(int Column, int Row)
{
    /// <summary>Moves one step. Ignores values that aren't one of the eight directions.</summary>
    public void Move(Direction direction)
    {
        var (right, up) = direction.Offset();
        (Column, Row) = (Column + right, Row + up);
    }
}
