using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Pictures, effects and sounds of floors, panels, conveyors, roads, walls, portals and creators.</summary>
internal static class FloorLooks
{
    private static readonly Color[] PortalLights =
    [
        Light("#F35368"), Light("#FE87E6"), Light("#FC933E"), Light("#FFEC44"), Light("#46F79B"),
        Light("#4077F5"), Light("#27F9FE"), Light("#B474FF"), Light("#8E4086"), Light("#AAAAAA"),
    ];

    private static readonly LookPart HiddenGate = new("teleporter_9") { Placement = Placements.OfPortal };

    private static readonly PieceLook Gate = new(
        new("portal_light") { Placement = Placements.OfPortal, Tint = portal => PortalLights[LookPlaceholders.PairOf((Portal)portal)] },
        new("teleporter_{pair}") { Placement = Placements.OfPortal, On = Layer.RIGHT_WALL + 1 },
        new("teleporter_mark_{pair}") { Placement = gate => Placements.OfPortal(gate) with { Angle = 0 }, On = Layer.RIGHT_WALL + 2 })
    {
        Overhangs = true,
        Types = new Dictionary<int, PieceLook> { [(int)PortalType.Invisible] = new() { EditorPicture = HiddenGate } },
    };

    // Layer of icons that show what a floor does. They are visible above everything that lies on the floor.
    private const Layer IconLayer = Layer.PASS_THROUGH + 1;

    private static readonly LookPart Flag = new("follower_goal_sign") { On = IconLayer };
    private static readonly LookPart Belt = new("normal_conveyor_{bend}") { Placement = Placements.Along, Scale = new(1.35f) };
    private static readonly LookPart Road = new("permanent_road_{bend}") { Placement = Placements.OfRoad };

    // Inner corners of bends. They are drawn above all belts or roads, because those beside a bend are wider than a tile and would cover its corner.
    private static readonly LookPart BeltCorner = Belt with { Name = "normal_conveyor_{bend}_corner", On = Layer.CONVEYOR + 1 };
    private static readonly LookPart RoadCorner = Road with { Name = "permanent_road_{bend}_corner", On = Layer.ROAD + 1 };

    private static readonly LookPart BeltArrow = new("normal_conveyor_arrow") { Placement = Placements.OfBeltArrow, On = IconLayer };

    // Gate at an open end of a conveyor. The end and the tile where the pieces come out again show the same gate.
    private static readonly LookPart BeltGate = new("teleporter_{belt}") { Placement = Placements.OfBeltGate, On = IconLayer, Overhangs = true };
    private static readonly LookPart BeltMark = new("teleporter_mark_{belt}")
    {
        Placement = belt => Placements.OfBeltGate(belt) with { Angle = 0, Scale = new(0.8f) }, On = IconLayer + 1, Overhangs = true,
    };

    public static readonly Dictionary<EntityIndex, PieceLook> Rows = new()
    {
        [NORMAL_SHADE] = new("img_layer{stage}")
        {
            Stages = 3,
            Goal = "icon_goal_biscuit",
            GoalFlies = true,
            Hit = new("Crash_cracker_{left}", "spiralsnow_destroy"),
            FinalHit = Reaction.None,
            Destroyed = new("Crash_cracker_0", "spiralsnow_destroy"),
            ScoreColor = Color.Parse("#FFF3BD"),
        },
        [SPREAD] = new("spread_main_sprite")
        {
            Goal = "spread_mission",
            GoalFlies = true,
            Made = new("MergeParticle", "carpet_lay"),
            Flight = GoalFlight.None,
            ScoreColor = Color.Parse("#EDBBFF"),
        },
        [PUZZLE] = new PieceLook("{toy}{size}") { Goal = "icon_layerpuzzle", ScoreColor = Color.Parse("#00FFFF") }.WithView<PuzzleView>(),

        // Looks of panels on the floor, which act on the pieces above them
        [MAKE_DURABLE_COVER_PANEL] = new PieceLook("make_durable_cover_panel", "make_durable_cover_panel_foam").WithView<SoapDishView>(),
        [CREATE_SPECIAL_PIECE_PANEL] = new("create_special_piece_panel"),
        [CHANGE_COLOR_PANEL] = new PieceLook("change_color_panel_{color}", new("change_color_sign_{color}") { On = IconLayer }).WithView<PaintPanView>(),
        [EAT_COLOR_PIECE] = new("eat_color_panel_{color}") { AnyColor = "eat_color_panel_random", Hit = Reaction.Shrinking },
        [SWITCH_PANEL] = new("switch_panel_{group}", new("switch_sign_{group}") { On = IconLayer }),

        // Looks of conveyors, roads, portals and walls
        [NORMAL_CONVEYOR] = new(Belt, BeltCorner, BeltArrow, BeltGate, BeltMark),
        [CLOCKWISE_CONVEYOR] = new("clockwise_conveyor_cw_0{quarter}", BeltArrow)
        {
            Goal = "clockwise_conveyor_cw_tool", PalettePicture = "clockwise_conveyor_cw_tool",
        },
        [COUNTER_CLOCKWISE_CONVEYOR] = new("counter_clockwise_conveyor_ccw_0{quarter}", BeltArrow)
        {
            Goal = "counter_clockwise_conveyor_ccw_tool", PalettePicture = "counter_clockwise_conveyor_ccw_tool",
        },
        [PERMANENT_ROAD] = new(Road, RoadCorner),
        [REMOVABLE_ROAD] = new(new LookPart("spinning_top_line_{track}") { Placement = Placements.OfTrack }) { ChangesAfter = 0.2f },
        [ENTRANCE_PORTAL] = Gate,
        [EXIT_PORTAL] = Gate,
        [TOP_WALL] = new(new LookPart("top_wall") { At = new(0, 42) }) { Overhangs = true },
        [RIGHT_WALL] = new(new LookPart("right_wall") { At = new(38, 0) }) { Overhangs = true },
        [CLIMBER_CHANGER] = new(new LookPart("climber_changer_{direction}") { Placement = Placements.OfEntry }) { Overhangs = true },
        [TREASURE_GOAL] = new(new LookPart("treasure_goal") { Placement = Placements.OfExit }) { Overhangs = true },
        [FOLLOWER_GOAL] = new("spinning_top_box", Flag) { Types = new Dictionary<int, PieceLook> { [1] = new("moveroad_goal", Flag) } },
        [DEFAULT_CREATOR] = new PieceLook("default_creator_background").WithView<HiddenCreatorView>(),
        [CREATOR_PIECE] = new PieceLook(["creator_lever", "creator_body", .. Enumerable.Repeat<LookPart>("", SweetMachineView.Slots), "creator_flap"])
        {
            Overhangs = true, // the machine stands in a hole of the board, where its picture would otherwise be clipped
        }.WithView<SweetMachineView>(),
    };

    private static Color Light(string color) => Color.Parse(color).WithAlpha(150 / 255f);
}
