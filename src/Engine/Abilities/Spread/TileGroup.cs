namespace Dovudaz;

/// <summary>Part of the area that an ability hits. If an arm reaches a tile with <see cref="Spread"/>, all tiles behind it get spread, too.</summary>
public sealed class TileGroup(List<Tile> affectedTiles, bool isLine)
{
    public List<Tile> AffectedTiles => affectedTiles;

    public bool HasSpread { get; set; }

    /// <summary>Called when the hit reaches a tile. Returns true if the hit carries spread.</summary>
    public bool Reach(Tile tile) => HasSpread |= isLine && tile.HasSpread();
}
