using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Pictures, effects and sounds of pieces in the six fruit colors.</summary>
internal static class FruitLooks
{
    private static readonly Reaction Shrinks = new() { ShrinkSeconds = 0.3f };
    private static readonly Reaction Bursts = new("Crash{Color}", "block_crash", Volume: 0.5f) { Vanishes = true, WaitsLikeMatch = true };

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [NORMAL_PIECE] = new("block_{c}")
        {
            AnyColor = "icon_goal_any",
            RandomColorPicture = "edit_any",
            Gathers = true,
            Glow = "tint{Color}",
            Destroyed = Bursts,
            Collected = Bursts with { Effect = "Collect{Color}" },
            Flight = GoalFlight.Move,
            ScoresInFruitColor = true,
        },
        [LINE_PIECE] = new("{line}_{c}") { Goal = "icon_goal_l", RandomColorPicture = "edit_any_{orientation}", Hit = Shrinks, ScoresInFruitColor = true },
        [BOMB_PIECE] = new("block_bomb_{c}")
        {
            Goal = "icon_goal_dia",
            RandomColorPicture = "edit_any_bomb",
            Gleams = true,
            Hit = Shrinks,
            Destroyed = new(Sound: "bomb_crash"),
            ScoresInFruitColor = true,
        },
        [CROSS_PIECE] = new("x_{color}") { Goal = "icon_goal_x", RandomColorPicture = "edit_any_cross", Gleams = true, Hit = Shrinks },
        [RAINBOW_PIECE] = new PieceLook("block_special")
        {
            Gleams = true,
            Made = new("MergeParticle", "make_rainbow") { Follows = true },
        }.WithView<CustomRainbowPieceView>(),
        [FLY_AWAY_PIECE] = new PieceLook("block_two_{load}{c}")
        {
            Goal = "icon_goal_rocket",
            RandomColorPicture = "edit_any_rocket",
            Gleams = true,
            Hit = Shrinks, // the rocket on the tile shrinks while a copy of it flies away
            ScoresInFruitColor = true,
        }.WithView<CustomFlyAwayPieceView>(),
        [SHORT_CROSS_PIECE] = new("short_cross_{color}") { AnyColor = "short_cross_random", Hit = Shrinks },
        [TIME_BOMB_PIECE] = new PieceLook("timebomb_{color}")
        {
            AnyColor = "icon_goal_tb",
            RandomColorPicture = "edit_any_time_bomb",
            Destroyed = new("CrashTimeBomb{Color}") { Vanishes = true, WaitsLikeMatch = true },
            Collected = new() { Vanishes = true, WaitsLikeMatch = true },
            Flight = GoalFlight.Move,
            ScoresInFruitColor = true,
        }.WithView<TimeBombView>(),
        [MYSTERY_PIECE] = new("mystery_{color}") { AnyColor = "mystery_mission", Hit = new("Crash_Mystery{Color}", "block_crash") },
        [CHAMELEON_PIECE] = new("chameleon_{color}") { Gathers = true, AnyColor = "chameleon_mission", Hit = Shrinks },
        [ABSORBED_COLOR_PIECE] = new("absorbed_color_{color}") { Gathers = true, AnyColor = "absorbed_color_random", Hit = Shrinks },
        [FOLLOWER_SENDER_PIECE] = new("follower_sender_{color}") { Gathers = true, AnyColor = "follower_sender_random", Hit = Shrinks },
        [CLIMBER_PIECE] = new("climber_{color}") { AnyColor = "climber_mission", Hit = new("Crash{Color}", "penguin_destroy"), ScoresInFruitColor = true },
    };
}
