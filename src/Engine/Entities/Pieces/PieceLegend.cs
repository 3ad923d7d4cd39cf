namespace Dovudaz;

internal static class PieceLegend
{
    // Symbols of pieces in level texts. A normal piece has no symbol, only the letter of its color.
    public static readonly LegendRow[] Rows =
    [
        new("", new NormalPiece(ColorIndex.RANDOM)),
        new("-", new LinePiece(ColorIndex.NO_COLOR, LineDirection.HORIZONTAL)),
        new("|", new LinePiece(ColorIndex.NO_COLOR, LineDirection.VERTICAL)),
        new("*", new BombPiece(ColorIndex.NO_COLOR)),
        new("%", new RainbowPiece()),
        new("X", new CrossPiece(ColorIndex.NO_COLOR)),
        new("T", new ShortCrossPiece(ColorIndex.NO_COLOR)),
        new("^", new FlyAwayPiece(ColorIndex.NO_COLOR)),
        new("!", new TimeBombPiece(ColorIndex.RANDOM, timeCount: 9)),
        new("CHAMELEON", new ChameleonPiece(ColorIndex.RANDOM)),
        new("MYSTERY", new MysteryPiece(ColorIndex.RANDOM, 1)),
        new("MOVES", new AddMovePiece(1, move: 3)),
        new("CAPTIVE", new CapturePiece()),
    ];
}
