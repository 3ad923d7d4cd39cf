/*
 * Builds a tile group per direction, after the target's own if includeCenter is set, for the
 * inherited Run to hit in that order.
 */
namespace Dovudaz;

/// <summary>Hits a row or a column, and extends <see cref="Spread"/>.</summary>
public class RemoveLineWithSpreadAbility(LineDirection lineDirection, ColorIndex color, bool includeCenter)
    : RemoveWithSpread(HitType.LINE), IColor, ICalculableRangeAbility
{
    private readonly Direction[] _rays = RemoveLineAbility.RaysOf(lineDirection);

    public LineDirection LineDirection => lineDirection;

    public virtual ColorIndex Color { get; set; } = color;

    public List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        // The search skips the start tile, so the result lacks it even when includeCenter is true.
        foreach (var ray in _rays) TileSearchUtility.FindAdjacentTile(controller, startTile, ray, tiles);
        return tiles;
    }

    protected override List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target)
    {
        List<TileGroup> groups = includeCenter ? [Center(target)] : [];
        // Separate groups keep spread found on one arm from passing to another.
        foreach (var ray in _rays) groups.Add(Arm(controller, target, ray));
        return groups;
    }
}
