namespace Dovudaz;

internal static class FollowerLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("WALKER", new FollowerBlockerPiece()),
        new("LISTENER", new FollowerReceiverPiece()),
        new("CALLER", new FollowerSenderPiece(ColorIndex.RANDOM)),
        new("HOME", new FollowerGoal()),
    ];
}
