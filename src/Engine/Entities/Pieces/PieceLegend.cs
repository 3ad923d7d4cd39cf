namespace Dovudaz;

internal static class PieceLegend
{
    // Normal pieces are written as the bare letter of their colour.
    public static readonly LegendRow[] Rows =
    [
        new("", new NormalPiece(ColorIndex.RANDOM)),
        new("-", new LinePiece(ColorIndex.NO_COLOR, LineDirection.HORIZONTAL)),
        new("|", new LinePiece(ColorIndex.NO_COLOR, LineDirection.VERTICAL)),
        new("*", new BombPiece(ColorIndex.NO_COLOR)),
        new("%", new RainbowPiece()),
    ];
}
