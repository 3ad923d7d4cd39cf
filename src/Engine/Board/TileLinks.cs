namespace Dovudaz;

/// <summary>A list of tiles, stored as indices, which copies of the board can share.</summary>
public readonly struct TileLinks
{
    private readonly List<Tile> _tiles;
    private readonly int[] _indices;

    internal TileLinks(List<Tile> tiles, int[] indices)
    {
        _tiles = tiles;
        _indices = indices;
    }

    public int Count => _indices.Length;

    public Tile this[int position] => _tiles[_indices[position]];

    public bool Contains(Tile tile) => Array.IndexOf(_indices, tile.Index) >= 0;

    public Tile? FirstOrDefault() => _indices.Length > 0 ? this[0] : null;

    public List<Tile> ToList()
    {
        List<Tile> tiles = [];
        foreach (var tile in this) tiles.Add(tile);
        return tiles;
    }

    public Enumerator GetEnumerator() => new(this);

    public struct Enumerator(TileLinks links)
    {
        private int _position = -1;

        public readonly Tile Current => links[_position];

        public bool MoveNext() => ++_position < links.Count;
    }
}
