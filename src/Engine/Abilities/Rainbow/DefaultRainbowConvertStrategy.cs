namespace Dovudaz;

/// <summary>Makes a rainbow convert the normal and chameleon pieces of one color to special pieces.</summary>
public class DefaultRainbowConvertStrategy : IRainbowConvertStrategy
{
    public bool HasConvertTargetEntity(Tile tile) =>
        tile.HasEntity(EntityIndex.NORMAL_PIECE) || tile.HasEntity(EntityIndex.CHAMELEON_PIECE);

    public List<Tile> GetAffectedTilesForConvert(IPlayGameController controller, ColorIndex color) =>
        FindTiles(controller, color, isConvert: true);

    public List<Tile> GetAffectedTilesForHit(IPlayGameController controller, ColorIndex color) =>
        FindTiles(controller, color, isConvert: false);

    public virtual ColorIndex PickColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors) =>
        controller.CalculateRandomColor(excludeColors);

    public IEnumerable<(Tile Tile, bool IsConvert)> EnumerateAffectedTiles(IPlayGameController controller, Entity convertPiece,
        ColorIndex searchColor)
    {
        if (!searchColor.IsReal) throw new ArgumentOutOfRangeException(nameof(searchColor), $"searchColor={searchColor}");

        bool isFound;
        do
        {
            isFound = false;
            foreach (var tile in controller.PlayingTiles)
            {
                if (!CanAffectTile(tile)) continue;

                var color = tile.GetColor();
                var isConvert = HasConvertTargetEntity(tile);
                if (color != searchColor && (isConvert || color != ColorIndex.NO_COLOR)) continue;
                if (!isConvert && tile.Piece!.Index != convertPiece.Index) continue;

                isFound = true;
                yield return (tile, isConvert);
            }
        }
        while (isFound);
    }

    private List<Tile> FindTiles(IPlayGameController controller, ColorIndex color, bool isConvert) => color.IsReal
        ? TileSearchUtility.FindColorTiles(controller, color)
            .FindAll(tile => tile.FlyAwayCount == 0 && HasConvertTargetEntity(tile) == isConvert)
        : [];

    internal static bool CanAffectTile(Tile tile) =>
        tile is { Visible: true, FlyAwayCount: 0, Piece: { MatchState: not MatchState.DESTROYED } and IColor }
        && !tile.IsLockedRainbow() && (tile.Entities.Rules & EntityRules.PreventMatch) == 0;
}

/// <summary>Like the default strategy, but picks the most frequent color if the merge doesn't give one.</summary>
public sealed class PickMostColorRainbowConvertStrategy : DefaultRainbowConvertStrategy
{
    public override ColorIndex PickColor(IPlayGameController controller, IReadOnlyCollection<ColorIndex>? excludeColors)
    {
        var colors =
            from tile in controller.PlayingTiles
            where HasConvertTargetEntity(tile) && !tile.PreventMatch()
            let color = tile.GetColor()
            where color.IsReal && excludeColors?.Contains(color) != true
            group color by color;
        return colors.MaxBy(color => color.Count())?.Key ?? base.PickColor(controller, excludeColors);
    }
}
