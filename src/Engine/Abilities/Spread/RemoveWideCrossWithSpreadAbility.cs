namespace Dovudaz;

/// <summary>Hits three rows and three columns, and extends <see cref="Spread"/>. Used by a line piece merged with a bomb.</summary>
public class RemoveWideCrossWithSpreadAbility() : RemoveWithSpread(HitType.LINE), IColor, ICalculableRangeAbility
{
    // Directions of the arms, which are three tiles wide: the middle one starts at the center, the outer ones at the neighbors on both sides.
    private static readonly (Direction Ray, Direction Side, Direction OtherSide)[] Arms =
    [
        (Direction.LEFT, Direction.UP, Direction.DOWN),
        (Direction.RIGHT, Direction.UP, Direction.DOWN),
        (Direction.UP, Direction.LEFT, Direction.RIGHT),
        (Direction.DOWN, Direction.LEFT, Direction.RIGHT),
    ];

    public ColorIndex Color { get; set; }

    public override void OnMerge(IPlayGameController controller, MergeCondition mergeCondition) =>
        Color = PickColor(controller, mergeCondition);

    public List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        var tiles = new RemoveWideCrossAbility().CalculateAffectedTiles(controller, startTile);
        tiles.Remove(startTile);
        return tiles;
    }

    protected override List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target)
    {
        List<TileGroup> groups = [Center(target)];
        foreach (var (ray, side, otherSide) in Arms)
        {
            groups.Add(Arm(controller, target, ray));
            groups.Add(Arm(controller, target.Next(side), ray));
            groups.Add(Arm(controller, target.Next(otherSide), ray));
        }

        return groups;
    }
}
