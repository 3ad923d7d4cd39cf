namespace Dovudaz;

/// <summary>
/// Defines how a text board shows an entity: its symbol, then the letter of its color if it has one, then its number (durability, target or
/// order) if it differs from that of <see cref="Template"/>. Symbols contain no lower-case letters and no digits.
/// </summary>
public sealed record LegendRow(string Symbol, Entity Template);

/// <summary>All entities that a text board can contain. Each group of entities defines its rows next to its classes.</summary>
public static class Legend
{
    public static readonly IReadOnlyList<LegendRow> Rows =
    [
        .. PieceLegend.Rows,
        .. BlockerLegend.Rows,
        .. LockLegend.Rows,
        .. CoverLegend.Rows,
        .. EaterLegend.Rows,
        .. CreatorLegend.Rows,
        .. RectLegend.Rows,
        .. ClimberLegend.Rows,
        .. GrowLegend.Rows,
        .. FollowerLegend.Rows,
        .. GoalLegend.Rows,
        .. CollectorLegend.Rows,
        .. SpreaderLegend.Rows,
        .. ConveyorLegend.Rows,
        .. PortalLegend.Rows,
        .. RoadLegend.Rows,
        .. WallLegend.Rows,
        .. PanelLegend.Rows,
        .. BossLegend.Rows,
    ];
}
