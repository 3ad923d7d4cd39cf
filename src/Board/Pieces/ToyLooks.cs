using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Pictures, effects and sounds of toys and treats: pieces to bring down, free, fill or feed, and pieces that multiply.</summary>
internal static class ToyLooks
{
    private const string Lid = "jam_cover_{c}";

    private static readonly Color[] Jams =
        [Color.Parse("#FD2F52"), Color.Parse("#FFD800"), Color.Parse("#53F700"), Color.Parse("#308DFF"), Color.Parse("#DF00ED"), Color.Parse("#FF7E00")];

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [TREASURE_PIECE] = new("sinker{type}")
        {
            Rocks = true,
            Destroyed = new(Sound: "sinker_get") { Vanishes = true, PlaysSoundAtEnd = true, WaitSeconds = 0.3f },
            Flight = new() { Tail = "SinkerTail" },
            ScoreColor = Color.Parse("#FFFADF"),
        },
        [CAPTURE_PIECE] = Captive("slime_duck") with
        {
            Goal = "icon_goal_slime",
            Types = new Dictionary<int, PieceLook> { [(int)CaptiveType.Emerald] = Captive(new("obj_land_goldbar") { At = new(0, 10) }) },
        },
        [FOLLOWER_RECEIVER_PIECE] = new PieceLook("follower_receiver") { Hit = Reaction.Shrinking }.WithView<FollowerView>(),
        [ABSORB_PIECE] = new("absorb") { Hit = new(Sound: "dounut_destroy") { WaitSeconds = 0.05f } },
        [COLLECT_COLOR_PIECE] = new(
        [
            "collect_color_on_game",
            .. Enumerable.Range(0, Placements.MaxMushrooms).Select(index => new LookPart("blocker_around_mushroom_{c}")
            {
                ColorFrom = stump => LookPlaceholders.ColorsOf(stump) is var colors && index < colors.Count && colors[index] >= 0
                    ? new(colors[index])
                    : ColorIndex.NONE,
                Placement = stump => Placements.OfMushroom(stump, index),
            }),
        ])
        {
            Goal = "collect_color_mission",
            GoalFlies = true,
        },

        // Looks of jelly, which spreads over the board
        [GROW_PIECE] = Jelly,
        [PROPAGATE_PIECE] = Jelly,
        [GENERATE_GROW_PIECE] = new("generate_grow"),
        [MAKE_GROW_PIECE] = new("make_grow") { FinalHit = Reaction.Shrinking },

        [PERMANENT_PIECE_SPREADER] = new("permanent_piece_spreader_well_{mood}") { GoalScale = 0.5f, Hit = new("CandyTreeHit") { At = new(0, 22) } },
        [FILL_COLOR_PIECE] = new PieceLook(
            "fill_color_back",
            new("fill_color_syrub_{filled}") { Tint = Jam },
            new("fill_color_surface") { Tint = Jam, Placement = Placements.OfJam },
            "fill_color_front",
            new(Lid) { Placement = Placements.OfLid })
        {
            AnyColor = "icon_goal_jar",
            ShowsZero = true,
            FinalHit = new() { WaitSeconds = 0.8f },
        }.WithView<JamJarView>(),
        [ROLL_UP] = new PieceLook(new("keyboard_{key}") { Placement = Placements.OfMat }, new("roll_up_keyboard_{box}") { Placement = Placements.OfMat })
        {
            Goal = "icon_goal_keyboard",
            PalettePicture = "icon_goal_keyboard",
            GoalFlies = true,
            ChangesAfter = 0.2f,
        }.WithView<PianoMatView>(),
    };

    private static PieceLook Jelly => new("grow")
    {
        Made = new("Make_snowman"),
        FinalHit = new("Crash_snowman") { ShrinkSeconds = 0.2f, WaitSeconds = 0.2f },
        Flight = GoalFlight.None,
        ScoreColor = Color.Parse("#DDFFFF"),
    };

    private static PieceLook Captive(LookPart picture) => new(picture)
    {
        Rocks = true,
        Destroyed = new(Sound: "rubberduck_get"),
        Flight = new()
        {
            HopSeconds = () => GameParametersManager.Instance.WaitCapturePieceAnimation, // time of the jump before the flight
            EndScale = 0.55f,
        },
        ScoreColor = Color.Parse("#FFDC32"),
    };

    private static Color Jam(Entity jar) =>
        LookPlaceholders.ColorOf(jar) is { IsReal: true } color && color.Value < Jams.Length ? Jams[color.Value] : new(0.5f, 0.5f, 0.5f);
}
