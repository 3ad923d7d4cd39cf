namespace Dovudaz;

/// <summary>A color panel without a color uses a random one. The symbol of a switch panel is followed by its order.</summary>
internal static class PanelLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("PAINT", new ChangeColorPanel(ColorIndex.NO_COLOR)),
        new("MAKE", new CreateSpecialPiecePanel([])),
        new("WRAP", new MakeDurableCoverPanel()),
        new("TURN", new SwitchPanel(group: 1)),
    ];
}
