namespace Dovudaz;

internal static class ConveyorLegend
{
    public static readonly LegendRow[] Rows =
    [
        new(">>", new NormalConveyor(PathType.BEGIN, Direction.LEFT, Direction.RIGHT)),
        new("@>", new ClockwiseConveyor(PathType.BEGIN, Direction.LEFT, Direction.DOWN)),
        new("<@", new CounterClockwiseConveyor(PathType.BEGIN, Direction.DOWN, Direction.LEFT)),
    ];
}
