namespace Dovudaz;

/// <summary>A row or a column.</summary>
public class RemoveLineAbility(LineDirection lineDirection, bool includeCenter) : HitAbility
{
    public LineDirection LineDirection => lineDirection;

    public override HitType HitType => HitType.LINE;

    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = includeCenter ? [startTile] : [];
        var isVertical = lineDirection == LineDirection.VERTICAL;
        TileSearchUtility.FindAdjacentTile(controller, startTile, isVertical ? Direction.UP : Direction.LEFT, tiles);
        TileSearchUtility.FindAdjacentTile(controller, startTile, isVertical ? Direction.DOWN : Direction.RIGHT, tiles);
        return tiles;
    }
}
