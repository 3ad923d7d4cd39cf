namespace Dovudaz;

internal static class ClimberLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("CLIMBER", new ClimberPiece(ColorIndex.RANDOM)),
        new("LADDER", new ClimberChanger(Direction.UP)),
    ];
}
