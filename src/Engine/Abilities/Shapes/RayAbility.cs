namespace Dovudaz;

/// <summary>Hits straight lines that start at the target tile, one direction after another.</summary>
public abstract class RayAbility(Direction[] rays, int length = TileSearchUtility.NoLimit, bool includeCenter = false) : HitAbility
{
    protected static readonly Direction[] Straight = [Direction.UP, Direction.DOWN, Direction.LEFT, Direction.RIGHT];

    protected static readonly Direction[] Diagonal =
        [Direction.DOWN_LEFT, Direction.UP_RIGHT, Direction.DOWN_RIGHT, Direction.UP_LEFT];

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = includeCenter ? [startTile] : [];
        foreach (var ray in rays) TileSearchUtility.FindAdjacentTile(controller, startTile, ray, tiles, length);
        return tiles;
    }
}
