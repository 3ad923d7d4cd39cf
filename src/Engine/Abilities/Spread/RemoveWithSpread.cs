namespace Dovudaz;

/// <summary>
/// Base class of abilities that extend <see cref="Spread"/> along their arms. While the effect is shown, only falling pieces are blocked, so other
/// abilities can still hit the tiles.
/// </summary>
public abstract class RemoveWithSpread(HitType hitType) : Ability
{
    public HitType HitType => hitType;

    /// <summary>The ability that the hit entities see as the cause of the hit.</summary>
    protected virtual Ability HitBy => this;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        if (targets is not [var target, ..]) return Task.CompletedTask;

        ActivateOn(target);
        List<Tile> tiles = [];
        Dictionary<Tile, TileGroup> groupOf = [];
        foreach (var group in GetTileGroups(controller, target))
        {
            group.HasSpread |= HasSpread;
            foreach (var tile in group.AffectedTiles)
            {
                if (groupOf.TryAdd(tile, group)) tiles.Add(tile);
            }
        }

        return Release(ShowOnTiles(controller, targets, tiles,
            tile => tile.Hit(controller, hitType, HitBy, groupOf[tile].Reach(tile)), onlyDrop: true));
    }

    /// <summary>Returns the parts of the hit area in the order of the hits. A tile that is in several parts belongs to the first.</summary>
    protected abstract List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target);

    protected static TileGroup Center(Tile target) => new([target], isLine: false);

    protected static TileGroup Arm(IPlayGameController controller, Tile? start, Direction direction,
        int limit = TileSearchUtility.NoLimit)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindAdjacentTile(controller, start, direction, tiles, limit);
        return new(tiles, isLine: true);
    }

    /// <summary>Colors of the merged pieces, in the order of their tiles.</summary>
    protected static List<ColorIndex> ColorsOf(MergeCondition merge) =>
        [.. from tile in merge.MergeTiles where tile.Piece is IColor select tile.GetColor()];

    /// <summary>Picks a random color of the merged pieces; NO_COLOR if they have none.</summary>
    protected static ColorIndex PickColor(IPlayGameController controller, MergeCondition merge) =>
        ColorsOf(merge) is { Count: > 0 } colors ? colors[controller.Random.Next(0, colors.Count)] : ColorIndex.NO_COLOR;
}
