namespace Dovudaz;

public class RemoveRhombusBombAbility(int explosionRange, bool isRhombus) : HitAbility
{
    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [startTile];
        TileSearchUtility.FindTileWithRange(controller, startTile, tiles, explosionRange, isRhombus);
        return tiles;
    }

    public override string ToString() => $"(RemoveRhombusBombAbility: {explosionRange}, {isRhombus})";
}
