namespace Dovudaz;

// Written on the lower left tile; the others stay empty in the text.
internal static class RectLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("[#]", new FixedSpecialRectBlockerPiece(1, 5, 2, 2)),
        new("[*]", new HitAllPiece(1, 3, 2, 2)),
        new("[@]", new SpinHitPiece(1, 8, 2, 2)),
    ];
}
