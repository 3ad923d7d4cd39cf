namespace Dovudaz;

/// <summary>One tile of a path that a designer has drawn, such as a conveyor, a road or a carpet.</summary>
/// <param name="Input">Direction to the previous tile. On the first tile, the opposite of <paramref name="Output"/>.</param>
/// <param name="Output">Direction to the next tile. On the last tile, the opposite of <paramref name="Input"/>.</param>
internal readonly record struct PathTile(Tile Tile, PathType Type, Direction Input, Direction Output)
{
    /// <param name="tiles">Tiles in the order of drawing. Where two of them are not adjacent, a new path begins.</param>
    public static IEnumerable<PathTile> Of(IReadOnlyList<Tile> tiles)
    {
        for (var i = 0; i < tiles.Count; i++)
        {
            var (from, to) = (DirectionTo(i - 1), DirectionTo(i + 1));
            yield return (from, to) switch
            {
                (Direction.NONE, Direction.NONE) => new(tiles[i], PathType.SINGLE, Direction.LEFT, Direction.RIGHT),
                (Direction.NONE, _) => new(tiles[i], PathType.BEGIN, to.Opposite(), to),
                (_, Direction.NONE) => new(tiles[i], PathType.END, from, from.Opposite()),
                _ => new(tiles[i], PathType.MIDDLE, from, to),
            };

            Direction DirectionTo(int other) =>
                other >= 0 && other < tiles.Count && Tile.IsAdjacent(tiles[i], tiles[other]) ? tiles[i].GetDirection(tiles[other]) : Direction.NONE;
        }
    }
}
