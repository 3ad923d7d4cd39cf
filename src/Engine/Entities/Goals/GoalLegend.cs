namespace Dovudaz;

internal static class GoalLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("TREASURE", new TreasurePiece()),
        new("CHEST", new TreasurePiece(2, 2)),
        new("GOAL", new TreasureGoal(Direction.DOWN)),
        new("COUNTER", new CollectMissionPiece(new HitEntityMission(new FixedBlockerPiece(1)), 2, 2)),
        new("PUZZLE", new Puzzle(2, 2)),
    ];
}
