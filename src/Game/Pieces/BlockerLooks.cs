namespace Custom;

/// <summary>What stands in the way and takes hits.</summary>
internal static class BlockerLooks
{
    private static readonly Reaction Pops = new() { Shrinks = 0.2f, Lasts = 0.2f };

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [EntityIndex.FIXED_BLOCKER_PIECE] = new("obstacle_snow_0{stage}")
        {
            Goal = "obstacle_snow_01",
            GoalFlies = true,
            Hit = new("CrashCake0{broken}", "snow_destroy"),
        },
        [EntityIndex.SQUARE_EXPLOSION_PIECE] = new("square_explosion_{stage}") { LastHit = Pops },
        [EntityIndex.CROSS_EXPLOSION_PIECE] = new("cross_explosion_{stage}") { LastHit = Pops },
    };
}
