namespace Dovudaz;

/// <summary>
/// How an entity is written in a text board: its symbol, then the letter of its colour if it has one, then its number
/// (durability, target, order) if that is not the template's. Symbols hold neither lower-case letters nor digits.
/// </summary>
public sealed record LegendRow(string Symbol, Entity Template);

/// <summary>Every entity that a text board can hold. Each family keeps its own rows beside its classes.</summary>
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
