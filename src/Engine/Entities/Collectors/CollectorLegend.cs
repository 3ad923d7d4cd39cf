namespace Dovudaz;

internal static class CollectorLegend
{
    private static readonly string[] ThreeColors = ["Red", "Yellow", "Green"];

    public static readonly LegendRow[] Rows =
    [
        new("PALETTE", new CollectColorPiece(ThreeColors, 2, 2)),
        new("MOSAIC", new MultiColorBlockerPiece(ThreeColors, 2, 2)),
        new("VAULT", new CollectColorLock(3, ColorIndex.RANDOM)),
        new("CANNON", new DirectionClearBlockerPiece(3, ColorIndex.RANDOM, Direction.UP, 1, 2)),
    ];
}
