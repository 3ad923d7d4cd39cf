namespace Dovudaz;

/// <summary>Symbols of portals and reverse gravity in level texts. Those of portals are followed by the portal's index.</summary>
internal static class PortalLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("(", new EntrancePortal(Direction.DOWN, 0)),
        new(")", new ExitPortal(Direction.UP, 0)),
        new("((", new ReverseGravityEntrancePortal(Direction.UP, 0)),
        new("))", new ReverseGravityExitPortal(Direction.DOWN, 0)),
        new("UP", new ReverseGravityPanel()),
        new("U", new ReverseGravityFillPiece(ColorIndex.RANDOM)),
    ];
}
