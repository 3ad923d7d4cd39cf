namespace Dovudaz;

internal static class CoverLegend
{
    public static readonly LegendRow[] Rows =
    [
        new(":", new NormalShade(1)),
        new("@", new DurableCover(1)),
        new("&", new PassThroughBlocker(1)),
        new("(>)", new RollUp(PathType.SINGLE, Direction.LEFT, Direction.RIGHT)),
        new("(>", new RollUp(PathType.BEGIN, Direction.LEFT, Direction.RIGHT)),
        new(">", new RollUp(PathType.MIDDLE, Direction.LEFT, Direction.RIGHT)),
        new(">)", new RollUp(PathType.END, Direction.LEFT, Direction.RIGHT)),
    ];
}
