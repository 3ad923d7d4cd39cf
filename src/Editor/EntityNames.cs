using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>What designers call what lies on a board, or in the palette.</summary>
internal static class EntityNames
{
    private static readonly Dictionary<EntityIndex, string> Names = new()
    {
        [NORMAL_PIECE] = "Fruit", [LINE_PIECE] = "Striped fruit", [BOMB_PIECE] = "Bomb", [CROSS_PIECE] = "Cross", [FLY_AWAY_PIECE] = "Rocket",
        [RAINBOW_PIECE] = "Rainbow ball", [TIME_BOMB_PIECE] = "Time bomb", [MYSTERY_PIECE] = "Mystery gift", [CHAMELEON_PIECE] = "Chameleon",
        [DEFAULT_CREATOR] = "Source of pieces", [CREATOR_PIECE] = "Sweet machine", [TREASURE_PIECE] = "Treasure", [TREASURE_GOAL] = "Way out for treasures",
        [NORMAL_SHADE] = "Biscuit", [FIXED_BLOCKER_PIECE] = "Snow cake", [MOVABLE_BLOCKER_PIECE] = "Doughnut or egg", [LINE_RESISTANCE_PIECE] = "Balloon",
        [MIXED_BLOCKER_PIECE] = "Crate", [PERMANENT_BLOCKER_PIECE] = "Toaster", [PERMANENT_PIECE_SPREADER] = "Cotton tree", [GROUP_BLOCKER_PIECE] = "Button",
        [TURN_ON_PIECE] = "Lantern", [HIT_ALL_PIECE] = "Watermelon", [SPIN_HIT_PIECE] = "Cake", [DIRECTION_CLEAR_BLOCKER_PIECE] = "Juice car",
        [FIXED_CHANGEABLE_LOCK] = "Cage", [BLOCKER_LOCK] = "Ice cube", [MOVABLE_MATCH_LOCK] = "Ice", [UNMOVABLE_MATCH_LOCK] = "Rope",
        [PASS_THROUGH_MATCH_LOCK] = "Ribbon", [CAPTURE_LOCK] = "Slime", [CAPTURE_PIECE] = "Captive", [DURABLE_COVER] = "Bubble", [SPREAD] = "Picnic cloth",
        [GROW_PIECE] = "Jelly", [GENERATE_GROW_PIECE] = "Jelly machine", [PASS_THROUGH_BLOCKER] = "Curtain", [CHAIN_OBSTACLE_PIECE] = "Dice",
        [SQUARE_EXPLOSION_PIECE] = "Popcorn", [ADD_MOVE_PIECE] = "More moves", [FILL_COLOR_PIECE] = "Jam jar", [CHANGE_COLOR_PANEL] = "Paint pan",
        [MAKE_DURABLE_COVER_PANEL] = "Soap dish", [SWITCH_PANEL] = "Switch", [PUZZLE] = "Jigsaw", [ROLL_UP] = "Piano mat", [CLIMBER_PIECE] = "Mouse",
        [FOLLOWER_BLOCKER_PIECE] = "Spinning top", [FOLLOWER_RECEIVER_PIECE] = "Toy car", [FOLLOWER_SENDER_PIECE] = "Remote control",
        [ENTRANCE_PORTAL] = "Gate, way in", [EXIT_PORTAL] = "Gate, way out", [TOP_WALL] = "Wall above", [RIGHT_WALL] = "Wall to the right",
        [ERASE_PIECE_MODIFIER] = "Takes the piece away",
    };

    /// <summary>With the hits that it takes, if there are several.</summary>
    public static string Of(Entity entity)
    {
        var name = entity switch
        {
            TileModifier { Visible: true } => "Open tile",
            TileModifier { CanPassPiece: true } => "Hidden tile, through which pieces fall",
            TileModifier => "No tile",
            DropDirectionModifier way => $"Pieces fall out here: {way.DropDirection}".ToLowerInvariant(),
            _ => Names.GetValueOrDefault(entity.Index) ?? $"{entity.Index}".Replace('_', ' ').ToLowerInvariant(),
        };
        name = char.ToUpperInvariant(name[0]) + name[1..];
        return entity is IDurability { Durability: > 1 and var hits } ? $"{name}, {hits} hits" : name;
    }
}
