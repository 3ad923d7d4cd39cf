using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>A tip for the loading screen.</summary>
/// <param name="Subject">Piece that the tip explains; null for the game itself.</param>
/// <param name="Level">First level with this piece.</param>
/// <param name="Text">Text of at most two lines.</param>
/// <param name="Pictures">Pictures that illustrate the tip. In a name, "+" puts a picture in front of the one before, and "/" below it.</param>
public sealed record Tip(EntityIndex? Subject, int Level, string Text, params string[] Pictures)
{
    private const string Arrow = "tip_arrow";
    private const string Capsule = "movable_capture_lock_1+block_r+movable_capture_lock_1_over+movable_capture_lock_2";

    public static readonly IReadOnlyList<Tip> All =
    [
        new(LINE_PIECE, 1, "4 fruits in a row make\na striped one. It clears a line!", "block_o", "block_o", "block_o", "block_o", Arrow, "horizontal_o"),
        new(BOMB_PIECE, 2, "5 fruits in the shape\nof an L or a T make a bomb.", "block_bomb_r", "block_bomb_b", "block_bomb_y"),
        new(FLY_AWAY_PIECE, 2, "A rocket flies to one of your goals. Save it for far corners!", "block_g/block_g", "block_g/block_g", Arrow, "block_two_g"),
        new(RAINBOW_PIECE, 3, "5 in a row make a rainbow fruit.\nIt takes all of one color!", "block_b",
            "block_b", "block_b", "block_b", "block_b", Arrow, "block_special"),
        new(null, 4, "F11 fills your whole screen with fruit, and brings the window back.", "key_f11", Arrow, "screen_full"),
        new(MOVABLE_MATCH_LOCK, 5, "A fruit in ice can't be swapped. Bring its friends to it!", "block_g", "block_g", "block_g+movable_match_lock_1"),
        new(MIXED_BLOCKER_PIECE, 8, "Matches can't open iron bands. Special fruits can!", "mixed_blocker_2", "horizontal_b"),
        new(TREASURE_PIECE, 12, "Clear the fruits below a dessert, and it comes down by itself.", "sinker0", Arrow, "treasure_goal"),
        new(BLOCKER_LOCK, 21, "Every match beside an ice cube breaks off a layer.",
            "blocker_lock_back+blocker_lock_2", Arrow, "blocker_lock_back+blocker_lock_1"),
        new(NORMAL_SHADE, 26, "Cookies crumble when you match fruits on top of them.", "img_layer3", "img_layer2", "img_layer1"),
        new(UNMOVABLE_MATCH_LOCK, 31, "A match beside a tied fruit loosens its rope too.", "block_r", "block_r", "block_r+unmovable_match_lock_1"),
        new(FIXED_CHANGEABLE_LOCK, 36, "Match the fruit in the cage, and the cage opens.", "block_y", "block_y", "block_y+wire_cage1"),
        new(MOVABLE_BLOCKER_PIECE, 41, "Doughnuts fall like fruits.\nOne match can collect several!",
            "spiralsnow", "block_b", "block_b", "block_b", "spiralsnow"),
        new(DURABLE_COVER, 46, "A soap bubble bursts at the first touch, and the fruit stays.", "block_p+durable_cover_purple", Arrow, "block_p"),
        new(MAKE_DURABLE_COVER_PANEL, 48, "Soap dishes blow new bubbles. Save them for last!",
            "make_durable_cover_panel", Arrow, "block_g+durable_cover_green"),
        new(LINE_RESISTANCE_PIECE, 51, "A balloon stops the striped fruit that pops it. Aim past it!", "horizontal_r", "swirl_balloon"),
        new(CAPTURE_PIECE, 56, "The ducks swim off once all the foam over them is gone.", "slime_duck+slime_step2", Arrow, "slime_duck"),
        new(GROW_PIECE, 61, "Pop a jelly with every move, and the others won't eat any fruit.", "grow", "grow"),
        new(PUZZLE, 66, "Clear all the cookies off a picture, and it's yours.", "img_layer1", Arrow, "img_teddy"),
        new(ABSORB_PIECE, 71, "An ice pop takes the color of the match beside it. Choose well!", "absorb", Arrow, "absorbed_color_red"),
        new(SPIN_HIT_PIECE, 76, "The more fruits touch a cake, the faster it is eaten.", "cake_01+cake_02+cake_03+cake_04+cake_05+cake_06+cake_07+cake_08"),
        new(GENERATE_GROW_PIECE, 81, "A jelly maker rests whenever you pop a jelly.", "generate_grow", "grow"),
        new(PERMANENT_PIECE_SPREADER, 86, "4 matches wake the candy tree. Then it shakes down surprises!",
            "permanent_piece_spreader_well_2", Arrow, "permanent_piece_spreader_well_0"),
        new(SQUARE_EXPLOSION_PIECE, 91, "A full popcorn bucket pops all around itself. Fill it early!", "square_explosion_4", Arrow, "square_explosion_1"),
        new(CROSS_EXPLOSION_PIECE, 93, "Fireworks shoot out in an X, and light each other.", "cross_explosion_4", Arrow, "cross_explosion_1"),
        new(MAKE_GROW_PIECE, 99, "There is a jelly in every bun.\nOpen them one by one!", "make_grow", Arrow, "grow"),
        new(TIME_BOMB_PIECE, 101, "An alarm clock counts your moves. Match it before it rings!", "timebomb_red", "timebomb_blue"),
        new(EAT_COLOR_PIECE, 116, "Give a wooden puzzle the fruit that fits, and get a striped one.",
            "eat_color_panel_green", "block_g", Arrow, "horizontal_g"),
        new(MYSTERY_PIECE, 121, "Open mystery boxes early, while you have moves for surprises!", "mystery_red", "mystery_yellow", "mystery_blue"),
        new(TURN_ON_PIECE, 126, "Lanterns leave together, once the last of them is lit.", "turn_on_on", "turn_on_on", "turn_on_off"),
        new(COLLECT_COLOR_PIECE, 131, "To pick a mushroom, match its color beside the stump.", "collect_color_on_game", "block_r", "block_b", "block_y"),
        new(ENTRANCE_PORTAL, 136, "What falls into a gate comes out of the one with the same sign.", "teleporter_0", Arrow, "teleporter_0"),
        new(CHAMELEON_PIECE, 141, "A chameleon fruit changes after every move. Look twice!", "chameleon_red", Arrow, "chameleon_blue"),
        new(MOVABLE_CAPTURE_LOCK, 146, "Every match beside a capsule opens one of its straps.", Capsule + "+movable_capture_lock_3", Arrow, Capsule),
        new(GROUP_BLOCKER_PIECE, 151, "Buttons hang on one thread: free one, and all are free.",
            "group_blocker_yellow_1", "group_blocker_yellow_1", "group_blocker_yellow_1"),
        new(PASS_THROUGH_BLOCKER, 156, "Fruits fall behind a curtain, and match again below it.", "pass_through_blocker_2", Arrow, "pass_through_blocker_1"),
        new(CLOCKWISE_CONVEYOR, 161, "A round table turns after your move. Let it bring the third fruit!",
            "clockwise_conveyor_cw_tool", "counter_clockwise_conveyor_ccw_tool"),
        new(NORMAL_CONVEYOR, 162, "Belts move on after every move. Think one step ahead!", "normal_conveyor_in", "normal_conveyor_line", "normal_conveyor_out"),
        new(SHORT_CROSS_PIECE, 166, "A fruit with 4 arrows\nhits its 4 neighbors.", "short_cross_red", "short_cross_green", "short_cross_blue"),
        new(SWITCH_PANEL, 171, "Plates with the same sign swap their fruits after every move.",
            "switch_panel_2+switch_sign_2", Arrow, "switch_panel_2+switch_sign_2"),
        new(ADD_MOVE_PIECE, 176, "A match beside a badge gives you the extra moves on it.", "add_move_1", "add_move_3", "add_move_5"),
        new(FIXED_BLOCKER_PIECE, 181, "Count the layers of a snow cake: each needs a match beside it.",
            "obstacle_snow_03", "obstacle_snow_02", "obstacle_snow_01"),
        new(SPREAD, 186, "Start a match on the picnic blanket, and it spreads.", "spread_main_sprite", Arrow, "spread_main_sprite", "spread_main_sprite"),
        new(HIT_ALL_PIECE, 201, "The last slice of a watermelon hits the whole board.",
            "hit_all_plate+hit_all_0+hit_all_1+hit_all_2+hit_all_3+hit_all_4+hit_all_5+hit_all_6+hit_all_7"),
        new(FIXED_COLOR_BLOCKER_PIECE, 221, "An iced cake needs a match of its own color beside it.", "icing_red", "block_r", "block_r", "block_r"),
        new(FOLLOWER_BLOCKER_PIECE, 226, "Matches beside a spinning top wind it up, and it runs to its box.",
            "spinning_top", "spinning_top_line_2", "spinning_top_box"),
        new(FILL_COLOR_PIECE, 231, "3 fruits fill a jam jar. Then it takes all of its color!", "block_r", "block_r",
            "block_r", Arrow, "fill_color_back+fill_color_syrub_3+fill_color_front+jam_cover_r"),
        new(ROLL_UP, 236, "Hit a piano mat anywhere, and it rolls up from its free end.", "keyboard_1", "keyboard_2", "keyboard_3"),
        new(TOP_WALL, 241, "Fruits can't be swapped through a wall, but they match across it.", "block_o", "block_o", "right_wall", "block_o"),
        new(CREATOR_PIECE, 246, "The window of a candy machine shows what drops out next.", "creator_body"),
        new(DIRECTION_CLEAR_BLOCKER_PIECE, 251, "Fill a car with juice of its color, and it clears the way in front.",
            "tankcar_body_g+tankcar_glass_g", "block_g", "block_g", "block_g"),
        new(PERMANENT_BLOCKER_PIECE, 256, "A toaster never breaks. Every match beside it makes toast!",
            "permanent_blocker_entity", Arrow, "permanent_blocker_mission"),
        new(PASS_THROUGH_MATCH_LOCK, 261, "Each fruit that you match on a ribbon undoes a bow.",
            "block_p+pass_through_match_lock_1+pass_through_match_lock_uponpiece"),
        new(CHANGE_COLOR_PANEL, 266, "A paint pan colors the fruit on it after every move.",
            "block_b", "change_color_panel_red+change_color_sign_red", Arrow, "block_r"),
        new(CHAIN_OBSTACLE_PIECE, 271, "Toy dice hit their neighbors when they break. Start a chain!",
            "chain_obstacle_2", "chain_obstacle_1", "chain_obstacle_1"),
        new(FOLLOWER_RECEIVER_PIECE, 276, "Every remote control you match drives the toy car forward.", "follower_sender_red", Arrow, "follower_receiver"),
        new(FIXED_SPECIAL_BLOCKER_PIECE, 281, "Matches can't clear the bushes. Save special fruits for them!",
            "horizontal_p", "block_bomb_p", Arrow, "fixed_special_blocker_2"),
        new(FLY_AWAY_BLOCKER_PIECE, 286, "Take the rings off a toy rocket, and it lifts off!",
            "fly_away_blocker_3", "fly_away_blocker_2", "fly_away_blocker_1"),
        new(CLIMBER_PIECE, 301, "A mouse climbs with every move. Match the fruit under it in time!", "climber_red", "block_r", "block_r"),
    ];

    /// <summary>Returns the tip for the newest piece of a level. Null if nothing is new, or if the player has tried the level before.</summary>
    public static Tip? ForLevel(int level) => PlayerInfo.HighestAttemptedLevelIndex < level ? All.LastOrDefault(tip => tip.Level == level) : null;

    /// <summary>Returns a random tip about the game, or about a piece that the player knows or meets in the next level.</summary>
    /// <param name="last">Previous tip. Not repeated if there is another.</param>
    public static Tip PickRandom(Tip? last)
    {
        var others = All.TakeWhile(tip => tip.Level <= PlayerInfo.HighestClearedLevelIndex + 1).Where(tip => tip != last).DefaultIfEmpty(All[0]).ToArray();
        return others[Random.Shared.Next(others.Length)];
    }
}
