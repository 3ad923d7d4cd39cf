namespace Dovudaz;

internal static class BossLegend
{
    public static readonly LegendRow[] Rows = [new("BOSS", new BossPiece(ColorIndex.NO_COLOR, 2, 2))];
}
