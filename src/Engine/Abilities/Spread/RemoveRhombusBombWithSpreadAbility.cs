namespace Dovudaz;

/// <summary>Explosion that extends <see cref="Spread"/> along its four arms.</summary>
public class RemoveRhombusBombWithSpreadAbility(ColorIndex color, int explosionRange, bool isRhombus, bool includeCenter)
    : RemoveWithSpread(HitType.ABILITY), IColor, ICalculableRangeAbility
{
    public virtual ColorIndex Color { get; set; } = color;

    public int ExplosionRange => explosionRange;

    public override void OnMerge(IPlayGameController controller, MergeCondition mergeCondition) =>
        Color = PickColor(controller, mergeCondition);

    public List<Tile> CalculateAffectedTiles(IPlayGameController controller, Tile startTile)
    {
        List<Tile> tiles = [];
        TileSearchUtility.FindTileWithRange(controller, startTile, tiles, explosionRange, isRhombus);
        return tiles;
    }

    /// <summary>Returns the center and the four arms. Tiles between the arms belong to the center, or to the left arm if the center is left out.</summary>
    protected override List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target)
    {
        List<TileGroup> groups = includeCenter ? [Center(target)] : [];
        foreach (var ray in (ReadOnlySpan<Direction>)[Direction.LEFT, Direction.RIGHT, Direction.UP, Direction.DOWN])
            groups.Add(Arm(controller, target, ray, explosionRange));

        var between = CalculateAffectedTiles(controller, target).FindAll(tile => tile.X != target.X && tile.Y != target.Y);
        groups[0].AffectedTiles.AddRange(between);
        return groups;
    }
}

/// <summary>Ability of a bomb created by a rainbow. The hit entities are told that the rainbow hit them.</summary>
public sealed class ConvertedBombAbility(Ability convertAbility, ColorIndex color, int explosionRange, bool isRhombus, bool includeCenter)
    : RemoveRhombusBombWithSpreadAbility(color, explosionRange, isRhombus, includeCenter)
{
    protected override Ability HitBy => convertAbility;
}
