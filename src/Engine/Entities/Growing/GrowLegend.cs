namespace Dovudaz;

internal static class GrowLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("GROW", new GrowPiece(1, maxDurability: 3)),
        new("ROOT", new GenerateGrowPiece()),
        new("SEED", new MakeGrowPiece(1)),
        new("SPREAD", new Spread()),
    ];
}
