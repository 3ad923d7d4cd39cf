namespace Dovudaz;

internal static class CreatorLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("+", new DefaultCreator()),
        new("++", new PreCreationDefaultCreator()),
        new("[+]", new CreatorPiece()),
    ];
}
