namespace Dovudaz;

internal static class LockLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("=", new FixedMatchLock(1)),
    ];
}
