using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>What designers call what lies on a board, or in the palette: the words that players read in lessons, where there are some.</summary>
internal static class EntityNames
{
    private static readonly string[] Fruits = ["Strawberry", "Lemon", "Pear", "Blueberry", "Grapes", "Orange"]; // by the numbers of the colors

    private static readonly Dictionary<EntityIndex, string> Names = new()
    {
        [NORMAL_PIECE] = "Fruit", [LINE_PIECE] = "Striped fruit", [BOMB_PIECE] = "Bomb", [CROSS_PIECE] = "Cross", [FLY_AWAY_PIECE] = "Rocket",
        [RAINBOW_PIECE] = "Rainbow fruit", [TIME_BOMB_PIECE] = "Alarm clock", [MYSTERY_PIECE] = "Mystery box", [CHAMELEON_PIECE] = "Chameleon fruit",
        [DEFAULT_CREATOR] = "Source of pieces", [CREATOR_PIECE] = "Candy machine", [CREATE_SPECIAL_PIECE_PANEL] = "Board with a hole, for a shape",
        [TREASURE_PIECE] = "Desserts and toys", [TREASURE_GOAL] = "Way out for desserts and toys",
        [NORMAL_SHADE] = "Cookie", [FIXED_BLOCKER_PIECE] = "Snow cake", [MOVABLE_BLOCKER_PIECE] = "Doughnut", [LINE_RESISTANCE_PIECE] = "Balloon",
        [MIXED_BLOCKER_PIECE] = "Wooden box", [FIXED_SPECIAL_BLOCKER_PIECE] = "Fruit bush", [FIXED_COLOR_BLOCKER_PIECE] = "Iced cake",
        [PERMANENT_BLOCKER_PIECE] = "Toaster", [PERMANENT_PIECE_SPREADER] = "Candy tree", [GROUP_BLOCKER_PIECE] = "Button", [TURN_ON_PIECE] = "Lantern",
        [HIT_ALL_PIECE] = "Watermelon", [SPIN_HIT_PIECE] = "Cake", [DIRECTION_CLEAR_BLOCKER_PIECE] = "Juice car", [COLLECT_COLOR_PIECE] = "Tree stump with mushrooms",
        [FIXED_CHANGEABLE_LOCK] = "Cage", [BLOCKER_LOCK] = "Ice cube", [MOVABLE_MATCH_LOCK] = "Ice", [UNMOVABLE_MATCH_LOCK] = "Rope",
        [PASS_THROUGH_MATCH_LOCK] = "Ribbon", [CAPTURE_LOCK] = "Slime", [MOVABLE_CAPTURE_LOCK] = "Toy capsule", [CAPTURE_PIECE] = "Duck under slime",
        [DURABLE_COVER] = "Bubble", [SPREAD] = "Picnic cloth", [GROW_PIECE] = "Jelly", [GENERATE_GROW_PIECE] = "Jelly maker", [MAKE_GROW_PIECE] = "Jelly bun",
        [PASS_THROUGH_BLOCKER] = "Curtain", [CHAIN_OBSTACLE_PIECE] = "Dice", [SQUARE_EXPLOSION_PIECE] = "Popcorn", [CROSS_EXPLOSION_PIECE] = "Fireworks",
        [FLY_AWAY_BLOCKER_PIECE] = "Rocket in rings", [ADD_MOVE_PIECE] = "Badge with more moves", [ABSORB_PIECE] = "Ice pop", [ABSORBED_COLOR_PIECE] = "Ice pop with a color",
        [FILL_COLOR_PIECE] = "Jam jar", [EAT_COLOR_PIECE] = "Color eater", [CHANGE_COLOR_PANEL] = "Paint pan", [MAKE_DURABLE_COVER_PANEL] = "Soap dish",
        [SWITCH_PANEL] = "Swap plate", [PUZZLE] = "Jigsaw", [ROLL_UP] = "Piano mat", [CLIMBER_PIECE] = "Mouse", [CLIMBER_CHANGER] = "Mouse hole",
        [NORMAL_CONVEYOR] = "Belt", [CLOCKWISE_CONVEYOR] = "Round table, turns right", [COUNTER_CLOCKWISE_CONVEYOR] = "Round table, turns left",
        [FOLLOWER_BLOCKER_PIECE] = "Spinning top", [REMOVABLE_ROAD] = "Track for the spinning top", [FOLLOWER_GOAL] = "End of a track",
        [FOLLOWER_RECEIVER_PIECE] = "Toy car", [FOLLOWER_SENDER_PIECE] = "Remote control", [PERMANENT_ROAD] = "Road for the toy car",
        [ENTRANCE_PORTAL] = "Gate, way in", [EXIT_PORTAL] = "Gate, way out", [TOP_WALL] = "Wall above", [RIGHT_WALL] = "Wall to the right",
        [ERASE_PIECE_MODIFIER] = "Takes the piece away", [BOSS_PIECE] = "Boss",
    };

    /// <summary>Kinds whose variants are things of their own.</summary>
    private static readonly Dictionary<(EntityIndex, int), string> Variants = new()
    {
        [(TREASURE_PIECE, (int)TreasureType.Ball)] = "Sundae", [(TREASURE_PIECE, (int)TreasureType.RubberDuck)] = "Rubber duck",
        [(TREASURE_PIECE, (int)TreasureType.TeddyBear)] = "Teddy bear", [(TREASURE_PIECE, (int)TreasureType.Tube)] = "Swiss roll",
        [(TREASURE_PIECE, (int)TreasureType.ToyTop)] = "Cupcake", [(TREASURE_PIECE, (int)TreasureType.WoodenHorse)] = "Rocking horse",
        [(CAPTURE_PIECE, (int)CaptiveType.Emerald)] = "Gold", [(MOVABLE_BLOCKER_PIECE, (int)MovableBlockerType.Egg)] = "Egg",
        [(SPIN_HIT_PIECE, (int)SpinHitType.FruitPizza)] = "Fruit pizza", [(ADD_MOVE_PIECE, 1)] = "Parcel with more moves",
        [(FOLLOWER_GOAL, 1)] = "End of a road", [(ENTRANCE_PORTAL, (int)PortalType.Invisible)] = "Hidden gate, way in",
        [(EXIT_PORTAL, (int)PortalType.Invisible)] = "Hidden gate, way out",
    };

    /// <summary>With its color, and the hits that it takes if there are several.</summary>
    public static string Of(Entity entity)
    {
        var name = entity switch
        {
            TileModifier { Visible: true } => "Open tile",
            TileModifier { CanPassPiece: true } => "Hidden tile, through which pieces fall",
            TileModifier => "No tile",
            DropDirectionModifier way => $"Pieces fall out here: {way.DropDirection}".ToLowerInvariant(),
            _ => Variants.GetValueOrDefault((entity.Index, entity.DisplayType)) ?? Names.GetValueOrDefault(entity.Index)
                ?? $"{entity.Index}".Replace('_', ' ').ToLowerInvariant(),
        };
        name = char.ToUpperInvariant(name[0]) + name[1..];
        if (ColorOf(entity) is { IsReal: true, Value: var color } && color < Fruits.Length)
            name = entity.Index == NORMAL_PIECE ? Fruits[color] : $"{name}, {CustomColorIndex.Names[color].ToLowerInvariant()}";
        if (entity is LinePiece { LineDirection: LineDirection.HORIZONTAL or LineDirection.VERTICAL } line)
            name += line.LineDirection == LineDirection.HORIZONTAL ? ", clears a row" : ", clears a column";
        return entity is IDurability { Durability: > 1 and var hits } ? $"{name}, {hits} hits" : name;
    }

    /// <summary>The fruit of a color.</summary>
    public static string OfFruit(int color) => Fruits.ElementAtOrDefault(color) ?? $"Color {color}";

    private static ColorIndex ColorOf(Entity entity) => entity is IColor colored ? colored.Color : entity.GetColor();
}
