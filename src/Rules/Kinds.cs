using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Kind of object that levels can contain.</summary>
/// <param name="Index">Number in level files.</param>
/// <param name="Name">Name for level designers. Tutorials use the same word, if they mention this kind.</param>
internal sealed record PieceKind(EntityIndex Index, string Name, Func<IGameInitializer, Entity> Make)
{
    /// <summary>Names of the variants (display types) whose name differs from the name of their kind.</summary>
    public Dictionary<int, string> Variants { get; } = [];
}

/// <summary>All kinds of objects in this game. The engine's legends (such as <c>PieceLegend</c>) define their symbols in level texts.</summary>
internal static class Kinds
{
    private const Direction NoDirection = Direction.NONE;

    private static readonly ColorIndex RandomColor = ColorIndex.RANDOM;

    public static readonly IReadOnlyList<PieceKind> All =
    [
        new(NORMAL_PIECE, "Fruit", _ => new CustomNormalPiece(RandomColor)),
        new(LINE_PIECE, "Striped fruit", _ => new CustomLinePiece(RandomColor, LineDirection.RANDOM)),
        new(CROSS_PIECE, "Cross", _ => new CrossPiece(RandomColor)),
        new(BOMB_PIECE, "Bomb", _ => new CustomBombPiece(RandomColor)),
        new(RAINBOW_PIECE, "Rainbow fruit", _ => new CustomRainbowPiece()),
        new(MOVABLE_BLOCKER_PIECE, "Doughnut", _ => new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut))
        {
            Variants = { [(int)MovableBlockerType.Egg] = "Egg" },
        },
        new(FIXED_BLOCKER_PIECE, "Snow cake", _ => new FixedBlockerPiece(1)),
        new(FIXED_COLOR_BLOCKER_PIECE, "Iced cake", _ => new FixedColorBlockerPiece(RandomColor)),
        new(TREASURE_PIECE, "Desserts and toys", _ => new TreasurePiece { DisplayType = (int)TreasureType.ALL })
        {
            Variants =
            {
                [(int)TreasureType.Ball] = "Sundae", [(int)TreasureType.RubberDuck] = "Rubber duck",
                [(int)TreasureType.TeddyBear] = "Teddy bear", [(int)TreasureType.Tube] = "Swiss roll",
                [(int)TreasureType.ToyTop] = "Cupcake", [(int)TreasureType.WoodenHorse] = "Rocking horse",
            },
        },
        new(CLIMBER_PIECE, "Mouse", _ => new ClimberPiece(RandomColor)),
        new(MYSTERY_PIECE, "Mystery box", _ => new MysteryPiece(RandomColor, durability: 1)),
        new(TIME_BOMB_PIECE, "Alarm clock", _ => new CustomTimeBombPiece(RandomColor, timeCount: 0)),
        new(NORMAL_SHADE, "Cookie", _ => new NormalShade(1)),
        new(DEFAULT_CREATOR, "Source of pieces", _ => new DefaultCreator()),
        new(TILE_MODIFIER, "Tile", _ => new TileModifier(visible: false, canPassPiece: false)),
        new(DROP_DIRECTION_MODIFIER, "Fall direction", _ => new DropDirectionModifier(Direction.DOWN)),
        new(FIXED_CHANGEABLE_LOCK, "Cage", _ => new FixedChangeableLock(1)),
        new(FIXED_MATCH_LOCK, "Cage", _ => new FixedChangeableLock(1)), // older levels store cages as this kind
        new(ENTRANCE_PORTAL, "Gate entrance", _ => new EntrancePortal(NoDirection, targetIndex: 0))
        {
            Variants = { [(int)PortalType.Invisible] = "Hidden gate entrance" },
        },
        new(EXIT_PORTAL, "Gate exit", _ => new ExitPortal(NoDirection, targetIndex: 0))
        {
            Variants = { [(int)PortalType.Invisible] = "Hidden gate exit" },
        },
        new(GROW_PIECE, "Jelly", _ => new GrowPiece(1, maxDurability: 1)),
        new(TREASURE_GOAL, "Exit for desserts and toys", _ => new TreasureGoal(NoDirection)),
        new(CLIMBER_CHANGER, "Mouse hole", _ => new ClimberChanger(NoDirection)),
        new(NORMAL_CONVEYOR, "Belt", _ => new NormalConveyor(PathType.NONE, NoDirection, NoDirection)),
        new(CLOCKWISE_CONVEYOR, "Round table, turns right", _ => new ClockwiseConveyor(PathType.NONE, NoDirection, NoDirection)),
        new(COUNTER_CLOCKWISE_CONVEYOR, "Round table, turns left", _ => new CounterClockwiseConveyor(PathType.NONE, NoDirection, NoDirection)),
        new(MOVABLE_MATCH_LOCK, "Ice", _ => new MovableMatchLock(1)),
        new(FIXED_SPECIAL_BLOCKER_PIECE, "Fruit bush", _ => new FixedSpecialBlockerPiece(1)),
        new(TURN_ON_PIECE, "Lantern", _ => new TurnOnPiece(1)),
        new(MAKE_GROW_PIECE, "Jelly bun", _ => new MakeGrowPiece(1)),
        new(PUZZLE, "Jigsaw", _ => new Puzzle(1, 1)),
        new(ADD_MOVE_PIECE, "Badge with more moves", _ => new AddMovePiece(1, move: 1)) { Variants = { [1] = "Parcel with more moves" } },
        new(GENERATE_GROW_PIECE, "Jelly maker", _ => new GenerateGrowPiece()),
        new(CREATOR_PIECE, "Candy machine", _ => new CreatorPiece()),
        new(CAPTURE_LOCK, "Slime", _ => new CaptureLock(1)),
        new(CAPTURE_PIECE, "Duck under slime", _ => new CapturePiece { DisplayType = (int)CaptiveType.Duck })
        {
            Variants = { [(int)CaptiveType.Emerald] = "Gold" },
        },
        new(MOVABLE_CAPTURE_LOCK, "Toy capsule", _ => new MovableCaptureLock(1)),
        new(BLOCKER_LOCK, "Ice cube", _ => new BlockerLock(1)),
        new(SPREAD, "Picnic cloth", _ => new Spread()),
        new(PERMANENT_ROAD, "Road for the toy car", _ => new PermanentRoad(NoDirection, NoDirection)),
        new(REMOVABLE_ROAD, "Track for the spinning top", _ => new RemovableRoad(NoDirection, NoDirection)),
        new(FOLLOWER_GOAL, "End of a track", _ => new FollowerGoal()) { Variants = { [1] = "End of a road" } },
        new(FOLLOWER_BLOCKER_PIECE, "Spinning top", _ => new CustomFollowerBlockerPiece()),
        new(FOLLOWER_SENDER_PIECE, "Remote control", _ => new FollowerSenderPiece(RandomColor)),
        new(FOLLOWER_RECEIVER_PIECE, "Toy car", _ => new FollowerReceiverPiece()),
        new(SWITCH_PANEL, "Swap plate", _ => new SwitchPanel(group: 0)),
        new(CHANGE_COLOR_PANEL, "Paint pan", _ => new ChangeColorPanel(ColorIndex.ALL)),
        new(MIXED_BLOCKER_PIECE, "Wooden box", _ => new MixedBlockerPiece(1)),
        new(TOP_WALL, "Wall above", _ => new TopWall()),
        new(RIGHT_WALL, "Wall to the right", _ => new RightWall()),
        new(SHORT_CROSS_PIECE, "Small cross", _ => new ShortCrossPiece(RandomColor)),
        new(FLY_AWAY_BLOCKER_PIECE, "Rocket in rings", _ => new FlyAwayBlockerPiece(1, flyCount: 1)),
        new(PASS_THROUGH_BLOCKER, "Curtain", _ => new PassThroughBlocker(1)),
        new(ABSORB_PIECE, "Ice pop", _ => new CustomAbsorbPiece(1)),
        new(ABSORBED_COLOR_PIECE, "Ice pop with a color", _ => new AbsorbedColorPiece(RandomColor)),
        new(EAT_COLOR_PIECE, "Toy board with a hole", _ => new EatColorPanel(RandomColor)),
        new(LINE_RESISTANCE_PIECE, "Balloon", _ => new CustomLineResistancePiece(1)),
        new(PROPAGATE_PIECE, "Jelly", _ => new GrowPiece(1, maxDurability: 2)),
        new(CHAMELEON_PIECE, "Chameleon fruit", _ => new ChameleonPiece(RandomColor)),
        new(PERMANENT_BLOCKER_PIECE, "Toaster", _ => new PermanentBlockerPiece()),
        new(COLLECT_COLOR_PIECE, "Tree stump with mushrooms", game => new CustomCollectColorPiece(game.ColorNames)),
        new(HIT_ALL_PIECE, "Watermelon", _ => new CustomHitAllPiece(CustomHitAllPiece.Parts)),
        new(GROUP_BLOCKER_PIECE, "Button", _ => new GroupBlockerPiece(1)),
        new(FLY_AWAY_PIECE, "Rocket", _ => new FlyAwayPiece(RandomColor)),
        new(CHAIN_OBSTACLE_PIECE, "Dice", _ => new ChainObstaclePiece(1)),
        new(SQUARE_EXPLOSION_PIECE, "Popcorn", _ => new SquareExplosionPiece(1)),
        new(SPIN_HIT_PIECE, "Cake", _ => new CustomSpinHitPiece(CustomSpinHitPiece.Parts, SpinHitType.Cake))
        {
            Variants = { [(int)SpinHitType.FruitPizza] = "Fruit pizza" },
        },
        new(CROSS_EXPLOSION_PIECE, "Fireworks", _ => new CrossExplosionPiece(1)),
        new(ROLL_UP, "Piano mat", _ => new CustomRollUp(PathType.NONE, NoDirection, NoDirection)),
        new(UNMOVABLE_MATCH_LOCK, "Rope", _ => new UnmovableMatchLock(1)),
        new(DIRECTION_CLEAR_BLOCKER_PIECE, "Juice car", _ => new DirectionClearBlockerPiece(1, RandomColor, Direction.UP, width: 1, height: 2)),
        new(PERMANENT_PIECE_SPREADER, "Candy tree", _ => new PermanentPieceSpreader(2, 2)),
        new(PASS_THROUGH_MATCH_LOCK, "Ribbon", _ => new CustomPassThroughMatchLock(1)),
        new(CREATE_SPECIAL_PIECE_PANEL, "Magic tray", game => new CustomCreateSpecialPiecePanel(game.SpecialPieceEntities)),
        new(FILL_COLOR_PIECE, "Jam jar", _ => new CustomFillColorPiece(RandomColor)),
        new(MAKE_DURABLE_COVER_PANEL, "Soap dish", _ => new MakeDurableCoverPanel()),
        new(DURABLE_COVER, "Bubble", _ => new DurableCover(1)),
    ];

    public static Dictionary<EntityIndex, Entity> Templates(IGameInitializer game) => All.ToDictionary(kind => kind.Index, kind => kind.Make(game));
}
