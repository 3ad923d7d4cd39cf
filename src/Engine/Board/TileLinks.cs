namespace Dovudaz;

/// <summary>Tiles of one board, named by their indices: copies of the board share the indices.</summary>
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

    public Tile this[int place] => _tiles[_indices[place]];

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
        private int _place = -1;

        public readonly Tile Current => links[_place];

        public bool MoveNext() => ++_place < links.Count;
    }
}
