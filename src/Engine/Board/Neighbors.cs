/*
 * Holds up to four tiles in fields and lets foreach visit them without allocating a list or an
 * enumerator object. A neighbor outside the board is a null field, which the enumerator skips, so
 * the others keep their order.
 */
namespace Dovudaz;

/// <summary>The four straight or the four diagonal neighbors of a tile, without those outside the board.</summary>
public readonly struct Neighbors
{
    private readonly Tile? _first;
    private readonly Tile? _second;
    private readonly Tile? _third;
    private readonly Tile? _fourth;

    internal Neighbors(Tile? first, Tile? second, Tile? third, Tile? fourth)
    {
        _first = first;
        _second = second;
        _third = third;
        _fourth = fourth;
    }

    public Enumerator GetEnumerator() => new(this);

    public List<Tile> ToList()
    {
        List<Tile> tiles = [];
        foreach (var tile in this) tiles.Add(tile);
        return tiles;
    }

    public struct Enumerator(Neighbors tiles)
    {
        private int _index = -1;

        /// <summary>
        /// Valid only after MoveNext has returned true.
        /// </summary>
        public Tile Current { get; private set; } = null!;

        public bool MoveNext()
        {
            // With only the second and fourth tile present, the calls stop at 1 and 3, and the
            // third call runs to 4 and returns false.
            while (++_index < 4)
            {
                var tile = _index switch
                {
                    0 => tiles._first,
                    1 => tiles._second,
                    2 => tiles._third,
                    _ => tiles._fourth,
                };
                if (tile is null) continue;

                Current = tile;
                return true;
            }

            return false;
        }
    }
}
