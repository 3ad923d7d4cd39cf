namespace Dovudaz;

/// <summary>
/// Number of entities of one kind on tiles. An entity counts once for each hit that is needed to destroy it, and a large one
/// does so on each of its tiles.
/// </summary>
public static class EntityCalculator
{
    public static int CalculateEntityCount(IEnumerable<Tile> tiles, EntityIndex entityIndex) => tiles.Sum(tile => Count(tile.GetEntity(entityIndex)));

    public static int CalculateEntityCount(IEnumerable<Tile> tiles, EntityIndex entityIndex, int displayType) =>
        tiles.Sum(tile => Count(tile.GetEntity(entityIndex, displayType)));

    private static int Count(Entity? entity) => entity switch { null => 0, IDurability durable => durable.Durability, _ => 1 };
}
