namespace Dovudaz;

internal static class LockLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("=", new FixedMatchLock(1)),
        new("=FALLS", new MovableMatchLock(1)),
        new("=PASS", new PassThroughMatchLock(1)),
        new("=ANY", new UnmovableMatchLock(1)),
        new("=PIECE", new FixedChangeableLock(1)),
        new("=BLOCK", new BlockerLock(1)),
        new("=BLOCKPASS", new PassableBlockerLock(1)),
        new("=CAGE", new CaptureLock(1)),
        new("=CAGEFALLS", new MovableCaptureLock(1)),
    ];
}
