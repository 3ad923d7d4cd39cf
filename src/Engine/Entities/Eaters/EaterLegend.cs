namespace Dovudaz;

internal static class EaterLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("EATER", new EatColorPanel(ColorIndex.RANDOM)),
        new("FILLER", new FillColorPiece(ColorIndex.RANDOM)),
    ];
}
