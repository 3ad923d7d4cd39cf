namespace Dovudaz;

/// <summary>Hits a square of any size. Before the first hit, finds out from the center outward which hits carry <see cref="Spread"/>.</summary>
public class RemoveSquareWithSpreadAbility(int explosionRange) : RemoveWithSpread(HitType.ABILITY), IColor, ICalculableRangeAbility
{
    public virtual ColorIndex Color { get; set; } = ColorIndex.NO_COLOR;

    public override void OnMerge(IPlayGameController controller, MergeCondition mergeCondition) =>
        Color = PickColor(controller, mergeCondition);

    public List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindSquareTiles(controller, tiles, explosionRange, startTile.X, startTile.Y, 1, 1, FindSquareOption.None);
        return tiles;
    }

    protected override List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target)
    {
        List<TileGroup> groups = [];
        Walk(target, target, HasSpread, groups);
        return groups;
    }

    // Adds a tile and the tiles behind it. Visits a tile a second time if only the second path to it carries spread.
    private void Walk(Tile? tile, Tile center, bool hasSpread, List<TileGroup> groups)
    {
        if (tile is null || Math.Max(Math.Abs(tile.X - center.X), Math.Abs(tile.Y - center.Y)) > explosionRange) return;

        var group = groups.Find(group => group.AffectedTiles[0] == tile);
        if (group is not null && (group.HasSpread || !hasSpread)) return;
        if (group is null) groups.Add(group = new([tile], isLine: false));

        group.HasSpread = hasSpread || tile.HasSpread();
        if (tile.X >= center.X) Walk(tile.Right, center, group.HasSpread, groups);
        if (tile.X <= center.X) Walk(tile.Left, center, group.HasSpread, groups);
        if (tile.Y >= center.Y) Walk(tile.Up, center, group.HasSpread, groups);
        if (tile.Y <= center.Y) Walk(tile.Down, center, group.HasSpread, groups);
    }
}

/// <summary>Hits the target tile and its eight neighbors.</summary>
public class RemoveSquareAbility() : RemoveSquareWithSpreadAbility(explosionRange: 1);
