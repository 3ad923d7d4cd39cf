namespace Dovudaz;

internal static class SpreaderLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("SENDER", new MissionEntitySpreader(new FixedBlockerPiece(1))),
        new("FOUNTAIN", new PermanentNormalPieceSpreader(ColorIndex.RANDOM)),
        new("VOLCANO", new PermanentPieceSpreader(2, 2)),
    ];
}
