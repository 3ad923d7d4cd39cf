namespace Custom;

/// <summary>The pieces in the fruits' colours.</summary>
internal static class FruitLooks
{
    private static readonly Reaction Shrinks = new() { Shrinks = 0.3f };

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [EntityIndex.NORMAL_PIECE] = new("block_{c}")
        {
            Gathers = true,
            Glow = "tint{Color}",
            Destroyed = new("Crash{Color}", "block_crash", Volume: 0.5f) { Vanishes = true, Lasts = 0.3f },
            Flight = GoalFlight.Move,
        },
        [EntityIndex.LINE_PIECE] = new("{line}_{c}") { Goal = "icon_goal_l", Hit = Shrinks },
        [EntityIndex.BOMB_PIECE] = new("block_bomb_{c}") { Goal = "icon_goal_dia", Hit = Shrinks, Destroyed = new(Sound: "bomb_crash") },
        [EntityIndex.CROSS_PIECE] = new("x_{color}") { Goal = "icon_goal_x", Hit = Shrinks },
        [EntityIndex.RAINBOW_PIECE] = new("block_special") { Made = new("MergeParticle", "make_rainbow") },
        [EntityIndex.FLY_AWAY_PIECE] = new("block_two_{c}") { Goal = "icon_goal_rocket", Hit = new() { Vanishes = true, Lasts = 0.3f } },
    };
}
