using static Dovudaz.EntityIndex;

namespace Custom;

internal static class BlockerLooks
{
    private static readonly Reaction Pops = new() { ShrinkSeconds = 0.2f, WaitSeconds = 0.2f };
    private static readonly Color Biscuit = Color.Parse("#FFF3BD");

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [FIXED_BLOCKER_PIECE] = new("obstacle_snow_0{stage}")
        {
            Stages = 6,
            Goal = "obstacle_snow_01",
            GoalFlies = true,
            Hit = new("CrashCake0{broken}", "snow_destroy"),
        },
        [FIXED_COLOR_BLOCKER_PIECE] = new("icing_{color}")
        {
            Goal = "icon_goal_gum",
            Hit = Reaction.Shrinking with { Effect = "Crash_icing{Color}" },
        },
        [MOVABLE_BLOCKER_PIECE] = new("spiralsnow")
        {
            Hit = new("Crash_blocker", "dounut_destroy"),
            ScoreColor = Biscuit,
            Types = new Dictionary<int, PieceLook>
            {
                [(int)MovableBlockerType.Egg] = new("jollyfish{stage}")
                {
                    Stages = 2,
                    Goal = "jollyfish1",
                    Hit = new("Crash_egg1", "dounut_destroy"),
                    FinalHit = new("Crash_egg2", "dounut_destroy"),
                    ScoreColor = Biscuit,
                },
            },
        },
        [LINE_RESISTANCE_PIECE] = new("swirl_balloon")
        {
            Destroyed = new("CrashSwirlBalloon", "balloon_crash") { Vanishes = true, WaitSeconds = 0.3f },
            ScoreColor = Color.Parse("#B9FFCC"),
        },
        [MIXED_BLOCKER_PIECE] = new("mixed_blocker_{stage}")
        {
            Stages = 2,
            Hit = new("CrashBox") { WaitSeconds = 0.3f },
            FinalHit = Reaction.Shrinking with { Effect = "CrashBox" },
            ScoreColor = Color.Parse("#00FFFF"),
        },
        [FIXED_SPECIAL_BLOCKER_PIECE] = new("fixed_special_blocker_{stage}")
        {
            Stages = 3,
            Hit = new("Crash_leaf") { WaitSeconds = 0.5f },
            FinalHit = new("Crash_leaf") { ShrinkSeconds = 0.3f, WaitSeconds = 0.5f },
        },
        [PERMANENT_BLOCKER_PIECE] = new("permanent_blocker_entity") { Goal = "permanent_blocker_mission", GoalFlies = true },
        [CHAIN_OBSTACLE_PIECE] = new("chain_obstacle_{stage}") { Stages = 6, FinalHit = Pops with { Effect = "CrashDie" } },
        [FLY_AWAY_BLOCKER_PIECE] = new("fly_away_blocker_{stage}") { Stages = 4, FinalHit = Reaction.Shrinking with { Effect = "CrashRings" } },
        [PASS_THROUGH_BLOCKER] = new("pass_through_blocker_{stage}") { Stages = 3, FinalHit = Reaction.Shrinking with { Effect = "CrashCurtain" } },
        [SQUARE_EXPLOSION_PIECE] = new("square_explosion_{stage}") { Stages = 4, FinalHit = Pops },
        [CROSS_EXPLOSION_PIECE] = new("cross_explosion_{stage}") { Stages = 4, FinalHit = Pops },
        [ADD_MOVE_PIECE] = new("add_move_{moves}")
        {
            FinalHit = Reaction.Shrinking,
            Types = new Dictionary<int, PieceLook> { [1] = new("add_move_wrap{stage}") { Stages = 4, FinalHit = Reaction.Shrinking } },
        },
        [TURN_ON_PIECE] = new("turn_on_{lit}")
        {
            ShowsZero = true,
            Goal = "turn_on_mission",
            GoalFlies = true,
            Hit = new("CrashLantern"),
            Destroyed = new("CrashLantern"),
            ScoreColor = Color.Parse("#FFFADF"),
        },
        [GROUP_BLOCKER_PIECE] = Buttons("yellow", "y") with { Types = new Dictionary<int, PieceLook> { [(int)GroupBlockerType.Mint] = Buttons("green", "g") } },
        [HIT_ALL_PIECE] = new(["hit_all_plate", .. Slices("hit_all_", first: 0)]) { Stages = 8, GoalScale = 0.5f },
        [SPIN_HIT_PIECE] = Cake("cake") with { Types = new Dictionary<int, PieceLook> { [(int)SpinHitType.FruitPizza] = Cake("fruit_pizza") } },
        [DIRECTION_CLEAR_BLOCKER_PIECE] = new PieceLook(
        [
            "tankcar_body_{c}",
            .. Enumerable.Range(0, JuiceCarView.GaugeCount).Select(part => new LookPart($"tankcar_gauge_{{c}}_{JuiceCarView.GaugeCount - 1 - part}")),
            "direction_clear_blocker_filleffect",
            "tankcar_glass_{c}",
        ])
        {
            AnyColor = "icon_goal_car",
            GoalScale = 0.5f,
        }.WithView<JuiceCarView>(),
        [NONE] = new PieceLook("pancake_face").WithView<PancakeView>(), // look of pancakes, which have no EntityIndex of their own
        [BOSS_PIECE] = new PieceLook("boss")
        {
            Overhangs = true,
            Goal = "icon_goal_boss",
            GoalFlies = true,
            Hit = new("BossHit", "block_crash"),
            FinalHit = new("BossHit", "block_crash") { WaitSeconds = 0.5f, ShrinkSeconds = 0.5f },
        }.WithView<BossView>(),
        [FOLLOWER_BLOCKER_PIECE] = new PieceLook("spinning_top")
        {
            Goal = "spinning_top_mission",
            GoalFlies = true,
            Destroyed = new("GoalFollower", "top_get"),
            Flight = new() { HopSeconds = () => 0.43f, EndScale = 0.56f },
            ScoreColor = Color.Parse("#FFBE3B"),
        }.WithView<SpinningTopView>(),
    };

    // Slices of a cake. Each hit removes one, starting with those in front.
    private static IEnumerable<LookPart> Slices(string name, int first) =>
        Enumerable.Range(0, 8).Select(slice => new LookPart($"{name}{slice + first}") { MinHits = slice + 1 });

    private static PieceLook Cake(string name) => new(
    [
        .. Enumerable.Range(1, 8).Select(slice => new LookPart($"{name}_bg_0{slice}")), // the plate, and the crumbs that remain visible where slices are gone
        .. Slices(name + "_0", first: 1),
    ])
    {
        Stages = 8,
        GoalScale = 0.5f,
        Hit = new("Crash_watermelon01", "block_crash"),
        FinalHit = new("Crash_watermelon02", "block_crash"),
        ScoreColor = Biscuit,
    };

    private static PieceLook Buttons(string color, string letter)
    {
        var name = $"group_blocker_{color}_{{stage}}";
        var yarn = $"button_string_{letter}_8";
        var effect = char.ToUpperInvariant(color[0]) + color[1..];
        return new PieceLook(name, new(yarn) { At = new(0, -42), On = Layer.COVER }, new(yarn) { At = new(-38, 0), Placement = _ => new(90), On = Layer.COVER })
        {
            Stages = 4,
            ChangesNeighbors = true,
            Hit = new($"ButtonHit{effect}", "button_knot"),
            FinalHit = Reaction.None,
            Destroyed = new($"ButtonCrash{effect}", "button_crash") { Vanishes = true, WaitSeconds = 0.1f },
            ScoreColor = Color.Parse("#7500EC"),
        }.WithView<ButtonsView>();
    }
}
