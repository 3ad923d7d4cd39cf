namespace Dovudaz;

internal static class RoadLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("R", new PermanentRoad(Direction.LEFT, Direction.RIGHT)),
        new("RR", new RemovableRoad(Direction.LEFT, Direction.RIGHT)),
    ];
}
