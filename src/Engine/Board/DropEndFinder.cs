namespace Dovudaz;

/// <summary>Finds the tiles where falls end.</summary>
internal sealed class DropEndFinder
{
    private const int Nowhere = -1;

    private readonly List<Tile> _tiles;
    private readonly int[][] _drops;
    private readonly bool[] _visited;
    private readonly int[] _ends;

    private DropEndFinder(List<Tile> tiles, int[][] drops)
    {
        _tiles = tiles;
        _drops = drops;
        _visited = new bool[tiles.Count];
        _ends = new int[tiles.Count];
        Array.Fill(_ends, Nowhere);
    }

    /// <summary>Returns each end once, ordered by the first tile that leads there.</summary>
    public static IReadOnlyList<int> Find(List<Tile> tiles, int[][] drops)
    {
        var finder = new DropEndFinder(tiles, drops);
        foreach (var tile in tiles)
        {
            if (tile.CanDropped()) finder.FindEnd(tile.Index);
        }

        return [.. finder._ends.Where(end => end != Nowhere).Distinct()];
    }

    // Returns the tile where a fall from the start tile ends. Two tiles that drop into each other both count as ends.
    private int FindEnd(int start)
    {
        if (_visited[start]) return _ends[start];

        _visited[start] = true;
        var targets = _drops[start];
        if (!Array.Exists(targets, target => _drops[target].Contains(start)))
        {
            foreach (var target in targets)
            {
                if (FindEnd(target) is var end and not Nowhere) return _ends[start] = end;
            }
        }

        var isGap = _tiles[start] is { Visible: false, CanPassThroughPiece: true } tile && !tile.HasCreator();
        return isGap ? Nowhere : _ends[start] = start;
    }
}
