using static Dovudaz.EntityIndex;

namespace Custom;

internal static class LockLooks
{
    private const Layer BehindPieces = Layer.PIECE - 1;

    private static readonly Reaction Holds = new() { WaitSeconds = 0.3f };

    private static readonly PieceLook Cage = new("wire_cage{stage}")
    {
        Stages = 3,
        Goal = "icon_goal_cage",
        GoalFlies = true,
        Hit = new("Crash_cage{padlock}"),
        FinalHit = new("Crash_cage") { Vanishes = true },
        Flight = GoalFlight.None,
        ScoreColor = Color.Parse("#FFE8AE"),
    };

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [BLOCKER_LOCK] = new(new("blocker_lock_back") { On = BehindPieces }, "blocker_lock_{stage}", "blocker_lock_iceflare")
        {
            Stages = 4,
            Goal = "icon_goal_ice_cube",
            Hit = new("CrashIce{nth}"),
            FinalHit = Reaction.None,
            Destroyed = new("CrashIce1st", "ice_crash") { Vanishes = true, WaitSeconds = 0.3f },
            ScoreColor = Color.Parse("#D2FDFF"),
        },
        [CAPTURE_LOCK] = new PieceLook("slime_step{stage}")
        {
            Stages = 5,
            Hit = new("CrashSlime0{broken}", "slime_crash") { WaitSeconds = 0.1f },
            FinalHit = new("CrashSlimeBlock", "slime_crash") { Vanishes = true, WaitSeconds = 0.1f },
        }.WithView<SlimeView>(),
        [FIXED_CHANGEABLE_LOCK] = Cage,
        [FIXED_MATCH_LOCK] = Cage,
        [MOVABLE_CAPTURE_LOCK] = new(
            new("movable_capture_lock_1") { On = BehindPieces },
            "movable_capture_lock_1_over",
            new("movable_capture_lock_2") { MinHits = 2 },
            new("movable_capture_lock_3") { MinHits = 3 },
            new("movable_capture_lock_4") { MinHits = 4 })
        {
            Stages = 4,
            FinalHit = Reaction.Shrinking with { Effect = "CrashCapsule" },
        },
        [MOVABLE_MATCH_LOCK] = new("movable_match_lock_{stage}")
        {
            Stages = 2, Goal = "icon_goal_ice", Hit = Holds with { Effect = "CrashIce2nd" }, FinalHit = Reaction.Shrinking with { Effect = "CrashIce1st" },
        },
        [UNMOVABLE_MATCH_LOCK] = new("unmovable_match_lock_{stage}") { Hit = Holds, FinalHit = Reaction.Shrinking with { Effect = "CrashRope" } },
        [PASS_THROUGH_MATCH_LOCK] = new(new("pass_through_match_lock_1") { On = BehindPieces }, "pass_through_match_lock_uponpiece")
        {
            FinalHit = Reaction.Shrinking with { Effect = "Crash_wire" },
        },
        [DURABLE_COVER] = new PieceLook("durable_cover_{color}")
        {
            Made = new(Sound: "make_special"),
            Destroyed = new("CrashBubble"),
        }.WithView<BubbleView>(),
    };
}
