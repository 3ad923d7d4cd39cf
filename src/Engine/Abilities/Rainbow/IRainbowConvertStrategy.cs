namespace Dovudaz;

/// <summary>Chooses the tiles and the color for a rainbow merged with a special piece.</summary>
public interface IRainbowConvertStrategy
{
    /// <summary>The tile has a piece that a rainbow can convert.</summary>
    bool HasConvertTargetEntity(Tile tile);

    /// <summary>The tiles whose pieces become special pieces. Empty for values that aren't a real color.</summary>
    List<Tile> GetAffectedTilesForConvert(IPlayGameController controller, ColorIndex color);

    /// <summary>The tiles of this color that are hit but not converted.</summary>
    List<Tile> GetAffectedTilesForHit(IPlayGameController controller, ColorIndex color);

    /// <summary>Picks a color if the merge doesn't give one.</summary>
    ColorIndex PickColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors);

    /// <summary>
    /// Enumerates the tiles to convert, and those that already have the special piece. Repeats until no tile is left, so the
    /// caller must change, lock or hit each tile before it takes the next one.
    /// </summary>
    IEnumerable<(Tile Tile, bool IsConvert)> EnumerateAffectedTiles(IPlayGameController controller, Entity convertPiece,
        ColorIndex searchColor);
}
