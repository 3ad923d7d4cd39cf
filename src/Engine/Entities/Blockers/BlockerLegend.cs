namespace Dovudaz;

internal static class BlockerLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("#", new FixedBlockerPiece(1)),
    ];
}
