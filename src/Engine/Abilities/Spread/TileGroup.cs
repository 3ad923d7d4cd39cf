namespace Dovudaz;

/// <summary>A part of a shape. An arm that comes upon spread carries it on to all its later tiles.</summary>
public sealed class TileGroup(List<Tile> affectedTiles, bool isLine)
{
    public List<Tile> AffectedTiles => affectedTiles;

    public bool HasSpread { get; set; }

    /// <summary>Whether the hit on a tile that it has reached lays spread.</summary>
    public bool Reach(Tile tile) => HasSpread |= isLine && tile.HasSpread();
}
