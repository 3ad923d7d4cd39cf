namespace Dovudaz;

/// <summary>Symbols of panels in level texts. A color panel without a color uses random ones. A switch panel has its order after the symbol.</summary>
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
