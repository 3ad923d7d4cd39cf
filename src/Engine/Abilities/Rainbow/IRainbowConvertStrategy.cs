namespace Dovudaz;

/// <summary>What a rainbow does to the board when it is merged with a special piece.</summary>
public interface IRainbowConvertStrategy
{
    /// <summary>The tiles whose pieces turn into the special piece.</summary>
    List<Tile> GetAffectedTilesForConvert(IPlayGameController controller, ColorIndex color);

    /// <summary>The tiles of the colour that are only hit.</summary>
    List<Tile> GetAffectedTilesForHit(IPlayGameController controller, ColorIndex color);

    /// <summary>The colour when the merge does not give one.</summary>
    ColorIndex PickColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors);
}
