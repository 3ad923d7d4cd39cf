namespace Dovudaz;

/// <summary>What a rainbow does to the board when it is merged with a special piece.</summary>
public interface IRainbowConvertStrategy
{
    /// <summary>The tile holds something that a rainbow converts.</summary>
    bool HasConvertTargetEntity(Tile tile);

    /// <summary>The tiles whose pieces turn into the special piece; none for anything but a real colour.</summary>
    List<Tile> GetAffectedTilesForConvert(IPlayGameController controller, ColorIndex color);

    /// <summary>The tiles of the colour that are only hit.</summary>
    List<Tile> GetAffectedTilesForHit(IPlayGameController controller, ColorIndex color);

    /// <summary>The colour when the merge does not give one.</summary>
    ColorIndex PickColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors);

    /// <summary>
    /// The tiles to work on one by one: to convert, or with a piece of the converting kind already. It goes over the board
    /// until it finds nothing more, so whoever reads it has to change, lock or hit each tile before the next.
    /// </summary>
    IEnumerable<(Tile Tile, bool IsConvert)> EnumerateAffectedTiles(IPlayGameController controller, Entity convertPiece,
        ColorIndex searchColor);
}
