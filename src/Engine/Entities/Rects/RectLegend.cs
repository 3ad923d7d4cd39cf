namespace Dovudaz;

// In level texts, the symbol stands only on the lower left tile; the other tiles stay empty.
internal static class RectLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("[#]", new FixedSpecialRectBlockerPiece(1, 5, 2, 2)),
        new("[SHADE]", new DestroyWithShadeBlockerPiece(1, 5, 2, 2)),
        new("[TREASURE]", new DestroyWithSpreadTreasurePiece(1, 5, 2, 2)),
        new("[RECHARGE]", new PermanentRechargeableBlockerPiece(2, 2, 2, 1)),
        new("[*]", new HitAllPiece(1, 3, 2, 2)),
        new("[@]", new SpinHitPiece(1, 8, 2, 2)),
    ];
}
