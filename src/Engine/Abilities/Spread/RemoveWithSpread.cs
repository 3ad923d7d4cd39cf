namespace Dovudaz;

/// <summary>
/// Hits a shape whose arms carry spread along. Other hits still reach the tiles while the view shows it: only falling
/// pieces wait.
/// </summary>
public abstract class RemoveWithSpread(HitType hitType) : Ability
{
    public HitType HitType => hitType;

    /// <summary>The ability that entities see behind the hits.</summary>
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

        return Release(HandOver(controller, targets, tiles,
            tile => tile.Hit(controller, hitType, HitBy, groupOf[tile].Reach(tile)), onlyDrop: true));
    }

    /// <summary>The parts of the shape in the order of their hits. A tile in several parts belongs to the first.</summary>
    protected abstract List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target);

    protected static TileGroup Center(Tile target) => new([target], isLine: false);

    protected static TileGroup Arm(IPlayGameController controller, Tile? start, Direction direction,
        int limit = TileSearchUtility.NoLimit)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindAdjacentTile(controller, start, direction, tiles, limit);
        return new(tiles, isLine: true);
    }

    /// <summary>The colours of the pieces that merge, in the order of their tiles.</summary>
    protected static List<ColorIndex> ColorsOf(MergeCondition merge) =>
        [.. from tile in merge.MergeTiles where tile.Piece is IColor select tile.GetColor()];

    /// <summary>One of the merged colours; no colour where there is none.</summary>
    protected static ColorIndex DrawColor(IPlayGameController controller, MergeCondition merge) =>
        ColorsOf(merge) is { Count: > 0 } colors ? colors[controller.Random.Next(0, colors.Count)] : ColorIndex.NO_COLOR;
}
