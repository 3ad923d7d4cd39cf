namespace Dovudaz;

/// <summary>The tile where a new piece lands when everything below it has fallen, and the pieces that will be around it.</summary>
internal sealed class LandingPlace
{
    private const int LongestFall = 101;

    private static readonly Direction[] Straight = [Direction.UP, Direction.LEFT, Direction.RIGHT, Direction.DOWN];
    private static readonly Direction[] Around =
    [
        Direction.UP, Direction.UP_LEFT, Direction.LEFT, Direction.DOWN_LEFT, Direction.DOWN, Direction.DOWN_RIGHT,
        Direction.RIGHT, Direction.UP_RIGHT,
    ];

    private readonly List<Tile> _column = []; // tiles through which the new piece falls, from the top down
    private readonly Tile _tile;

    public LandingPlace(Tile dropToTile)
    {
        for (var tile = dropToTile; tile is not null && _column.Count < LongestFall && !_column.Contains(tile);
            tile = tile.GravityDirectionTiles.FirstOrDefault())
        {
            if (tile.Piece is not null && !tile.CanPassThrough() && !tile.CanMove()) break;

            _column.Add(tile);
        }

        var empty = _column.Count(tile => tile.Piece is null);
        _tile = empty > 0 ? _column[empty - 1] : dropToTile;
    }

    /// <summary>True if a piece of that color would complete a line or a square. This is an estimate: two neighbors at a right angle count, too.</summary>
    public bool Completes(ColorIndex color) => CountLine(color) > 1 || CountSquare(color) > 2;

    private int CountLine(ColorIndex color)
    {
        var count = 0;
        foreach (var direction in Straight)
        {
            for (var tile = _tile.Next(direction); tile is not null && !_column.Contains(tile) && tile.GetColor() == color;
                tile = tile.Next(direction))
                count++;
        }

        foreach (var tile in _column) // pieces in the column fall first, so they will be directly below the new one
        {
            if (tile.Piece is null) continue;
            if (tile.GetColor() != color) break;

            count++;
        }

        return count;
    }

    private int CountSquare(ColorIndex color)
    {
        var (run, longest) = (0, 0);
        foreach (var direction in Around)
        {
            run = WillHaveColor(direction, color) ? run + 1 : 0;
            longest = Math.Max(longest, run);
        }

        return longest;
    }

    private bool WillHaveColor(Direction direction, ColorIndex color)
    {
        var tile = _tile.Next(direction);
        if (tile is not null && _column.Contains(tile))
            tile = _tile.DropDirections.Contains(direction) ? _column.Find(other => other.Piece is not null) : null;
        return tile is not null && tile.GetColor() == color;
    }
}
