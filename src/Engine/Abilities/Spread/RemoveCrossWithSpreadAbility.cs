namespace Dovudaz;

/// <summary>Hits a row and a column, and extends <see cref="Spread"/>. Used by two merged line pieces and by a booster.</summary>
public class RemoveCrossWithSpreadAbility(bool hitCenter, int displayType) : RemoveWithSpread(HitType.LINE)
{
    public const int DISPLAY_COMBINATION = 0;
    public const int DISPLAY_BOOSTER = 1;

    public int DisplayType => displayType;

    public List<ColorIndex> Colors { get; set; } = [];

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) =>
        base.CanUseAbility(controller, targets) && !targets[0].HasCreator();

    public override void OnMerge(IPlayGameController controller, MergeCondition mergeCondition)
    {
        Colors = ColorsOf(mergeCondition);
        PickColor(controller, mergeCondition); // the color isn't used, but removing this draw would change how levels go with a given seed
    }

    protected override List<TileGroup> GetTileGroups(IPlayGameController controller, Tile target)
    {
        List<TileGroup> groups = hitCenter ? [Center(target)] : [];
        foreach (var ray in (ReadOnlySpan<Direction>)[Direction.LEFT, Direction.RIGHT, Direction.UP, Direction.DOWN])
            groups.Add(Arm(controller, target, ray));
        return groups;
    }
}
