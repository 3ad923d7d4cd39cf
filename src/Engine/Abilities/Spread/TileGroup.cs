namespace Dovudaz;

/// <summary>Part of an ability's area. An arm that reaches spread carries it on to all following tiles.</summary>
public sealed class TileGroup(List<Tile> affectedTiles, bool isLine)
{
    public List<Tile> AffectedTiles => affectedTiles;

    public bool HasSpread { get; set; }

    /// <summary>Called when the hit reaches a tile. Returns true if the hit creates spread there.</summary>
    public bool Reach(Tile tile) => HasSpread |= isLine && tile.HasSpread();
}
