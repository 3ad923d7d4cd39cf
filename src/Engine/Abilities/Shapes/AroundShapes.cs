namespace Dovudaz;

/// <summary>Hits a square around the target tile.</summary>
public class RemoveAroundAbility(int explosionRange, FindSquareOption option) : HitAbility
{
    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindSquareTiles(controller, tiles, explosionRange, startTile.X, startTile.Y, 1, 1, option);
        return tiles;
    }
}

/// <summary>Hits the tiles around a large piece. The position of the piece is fixed, wherever the ability is activated.</summary>
public class RemoveAroundRectAbility(int centerX, int centerY, int width, int height, int explosionRange, FindSquareOption option)
    : HitAbility
{
    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindSquareTiles(controller, tiles, explosionRange, centerX, centerY, width, height, option);
        return tiles;
    }
}
