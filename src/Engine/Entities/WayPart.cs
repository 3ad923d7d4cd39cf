namespace Dovudaz;

/// <summary>A tile of a way that a designer has drawn: belts, roads and carpets are laid like that.</summary>
/// <param name="Input">Towards the tile before it; at the beginning straight on.</param>
/// <param name="Output">Towards the next one; at the end straight on.</param>
internal readonly record struct WayPart(Tile Tile, PathType Type, Direction Input, Direction Output)
{
    /// <param name="tiles">As the hand came over them. Where it has jumped, another way begins.</param>
    public static IEnumerable<WayPart> Of(IReadOnlyList<Tile> tiles)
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
