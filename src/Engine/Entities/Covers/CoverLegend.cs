namespace Dovudaz;

internal static class CoverLegend
{
    public static readonly LegendRow[] Rows =
    [
        new(":", new NormalShade(1)),
    ];
}
