namespace Dovudaz;

internal static class WallLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("'", new TopWall()),
        new("'|", new RightWall()),
    ];
}
