namespace Dovudaz;

/// <summary>A square around the tile on which it goes off.</summary>
public class RemoveAroundAbility(int explosionRange, FindSquareOption option) : HitAbility
{
    public override List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindSquareTiles(controller, tiles, explosionRange, startTile.X, startTile.Y, 1, 1, option);
        return tiles;
    }
}

/// <summary>The surroundings of a large piece, wherever it goes off.</summary>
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
