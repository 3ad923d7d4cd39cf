using static Custom.CustomColorIndex;

namespace Custom;

/// <summary>Everything that a designer can place on a board, in rows of seven. Kinds that aren't arranged here are added at the end.</summary>
internal static class Palette
{
    /// <summary>Entities that appear only in play.</summary>
    private static readonly EntityIndex[] PlayOnly = [EntityIndex.SHORT_CROSS_PIECE, EntityIndex.ABSORBED_COLOR_PIECE];

    private const Direction Nowhere = Direction.NONE;

    private static readonly ColorIndex[] Colors = [ColorIndex.RANDOM, RED, YELLOW, GREEN, BLUE, PURPLE, ORANGE];
    private static readonly Direction[] Directions = [Direction.DOWN, Direction.LEFT, Direction.UP, Direction.RIGHT];

    public static List<Entity> Make(IGameInitializer game)
    {
        var arranged = Arrange(game);
        var others = game.EntityTemplates.Values.ExceptBy([.. PlayOnly, .. arranged.Select(entity => entity.Index)], kind => kind.Index);
        return [.. arranged, .. others.Select(kind => kind.Clone())];
    }

    private static List<Entity> Arrange(IGameInitializer game) =>
    [
        new TileModifier(visible: true, canPassPiece: true), new TileModifier(visible: false, canPassPiece: true),
        new TileModifier(visible: false, canPassPiece: false),
        .. Directions.Select(direction => new DropDirectionModifier(direction)),

        .. Colored(color => new CustomNormalPiece(color)),
        .. Colored(color => new CustomLinePiece(color, LineDirection.HORIZONTAL)),
        .. Colored(color => new CustomLinePiece(color, LineDirection.VERTICAL)),
        .. Colored(color => new CrossPiece(color)),
        .. Colored(color => new CustomBombPiece(color)),
        .. Colored(color => new FlyAwayPiece(color)),
        new CustomRainbowPiece(), new CustomLineResistancePiece(1), new DefaultCreator(), new CreatorPiece(),
        new ErasePieceModifier(), new CustomCreateSpecialPiecePanel(game.SpecialPieceEntities), .. Blank(1),

        .. Range(0, 5, type => new TreasurePiece { DisplayType = type }), .. Blank(1),
        .. Directions.Select(direction => new TreasureGoal(direction)),
        .. Range(1, 3, durability => new FixedChangeableLock(durability)),
        .. Range(1, 3, durability => new NormalShade(durability)),
        new CustomMovableBlockerPiece(1, MovableBlockerType.Doughnut), new CustomMovableBlockerPiece(1, MovableBlockerType.Egg),
        new CustomMovableBlockerPiece(2, MovableBlockerType.Egg), new CustomAbsorbPiece(1),
        .. Range(1, 6, durability => new FixedBlockerPiece(durability)), .. Blank(1),

        .. Range(1, 5, durability => new CaptureLock(durability)), Captive(CaptiveType.Duck), new Spread(),
        .. Range(1, 4, durability => new BlockerLock(durability)), .. Blank(3),
        new PermanentPieceSpreader(2, 2), new PermanentBlockerPiece(), new CustomPassThroughMatchLock(1), new GrowPiece(1, maxDurability: 1),
        new MakeGrowPiece(1), new GenerateGrowPiece(), new DurableCover(1), .. Blank(7),

        new RemovableRoad(Nowhere, Nowhere), new CustomFollowerBlockerPiece(), new FollowerGoal(),
        .. Buttons(GroupBlockerType.Beige), new GrowPiece(1, maxDurability: 1), new GenerateGrowPiece(), .. Blank(1),
        .. Buttons(GroupBlockerType.Mint), Captive(CaptiveType.Emerald),
        .. Range(1, 4, durability => new MovableCaptureLock(durability)), .. Blank(2),

        .. Entrances(PortalType.Visible), .. Blank(1), new TopWall(), new RightWall(),
        .. Exits(PortalType.Visible), .. Range(1, 2, durability => new MixedBlockerPiece(durability)), .. Blank(1),
        .. Entrances(PortalType.Invisible), .. Blank(3), .. Exits(PortalType.Invisible), .. Blank(10),

        .. Colored(color => new CustomTimeBombPiece(color, timeCount: 0)),
        .. Colored(color => new DirectionClearBlockerPiece(5, color, Direction.UP, width: 1, height: 2)),
        .. Colored(color => new MysteryPiece(color, durability: 1)),
        new NormalConveyor(PathType.NONE, Nowhere, Nowhere), new ClockwiseConveyor(PathType.NONE, Nowhere, Nowhere),
        new CounterClockwiseConveyor(PathType.NONE, Nowhere, Nowhere), new CustomRollUp(PathType.NONE, Nowhere, Nowhere), .. Blank(3),

        .. Colored(color => new ClimberPiece(color)),
        .. Directions.Select(direction => new ClimberChanger(direction)), new MakeDurableCoverPanel(), .. Blank(2),
        .. Range(1, 7, durability => new CustomHitAllPiece(durability)),
        .. Colored(color => new FixedColorBlockerPiece(color)), .. Colored(color => new CustomFillColorPiece(color)),
        new MovableMatchLock(1), new MovableMatchLock(2), new TurnOnPiece(1), new TurnOnPiece(0), new GrowPiece(1, maxDurability: 2),
        new GrowPiece(2, maxDurability: 2), new UnmovableMatchLock(1),
        .. Range(1, 5, move => new AddMovePiece(1, move)), .. Blank(1),

        .. CollectorsOf(game, 4), .. Blank(1), .. CollectorsOf(game, 5), .. Blank(1),
        new PermanentRoad(Nowhere, Nowhere), new FollowerReceiverPiece(), new FollowerGoal(displayType: 1), .. Blank(4),
        .. Colored(color => new FollowerSenderPiece(color)), .. Range(0, 5, group => new SwitchPanel(group)), .. Blank(1),
        .. Colored(color => new EatColorPanel(color)), .. Colored(color => new ChameleonPiece(color)),
        new ChangeColorPanel(ColorIndex.ALL), .. Colors[1..].Select(color => new ChangeColorPanel(color)),

        .. Range(1, 4, durability => new FlyAwayBlockerPiece(durability, flyCount: 4)),
        .. Range(1, 3, durability => new PassThroughBlocker(durability)),
        .. Range(1, 6, durability => new ChainObstaclePiece(durability)), .. Blank(1),
        .. Range(1, 4, durability => new SquareExplosionPiece(durability)), .. Blank(3),
        .. Range(1, 4, durability => new AddMovePiece(durability, move: 5) { DisplayType = 1 }), .. Blank(3),
        .. Slices(SpinHitType.Cake), .. Slices(SpinHitType.FruitPizza),
        .. Range(1, 4, durability => new CrossExplosionPiece(durability)), .. Blank(2),
        new Puzzle(1, 2), new Puzzle(2, 1), new Puzzle(4, 2), new Puzzle(2, 4), new Puzzle(1, 1), new Puzzle(2, 2), new Puzzle(3, 3),
        new FixedSpecialBlockerPiece(3),
    ];

    private static IEnumerable<Entity> Colored(Func<ColorIndex, Entity> make) => Colors.Select(make);

    private static IEnumerable<Entity> Range(int from, int to, Func<int, Entity> make) => Enumerable.Range(from, to - from + 1).Select(make);

    private static IEnumerable<Entity> Blank(int count) => Range(1, count, _ => new BlankModifier());

    private static CapturePiece Captive(CaptiveType type) => new() { DisplayType = (int)type };

    private static IEnumerable<Entity> Buttons(GroupBlockerType type) =>
        Range(1, 4, durability => new GroupBlockerPiece(durability) { DisplayType = (int)type });

    private static IEnumerable<Entity> Entrances(PortalType type) =>
        Directions.Select(direction => new EntrancePortal(direction, targetIndex: 0) { DisplayType = (int)type });

    private static IEnumerable<Entity> Exits(PortalType type) =>
        Directions.Select(direction => new ExitPortal(direction, targetIndex: 0) { DisplayType = (int)type });

    // Returns a cake or pizza in all states: whole, and then with 1, 2, 3 and more slices left.
    private static IEnumerable<Entity> Slices(SpinHitType type) =>
        Range(0, CustomSpinHitPiece.Parts - 1, left => new CustomSpinHitPiece(left == 0 ? CustomSpinHitPiece.Parts : left, type));

    // Returns a collector that needs different colors, and then collectors that need a single color several times.
    private static IEnumerable<Entity> CollectorsOf(IGameInitializer game, int wanted) =>
    [
        new CustomCollectColorPiece(game.ColorNames, [.. Enumerable.Range(0, wanted)]),
        .. Range(0, 4, color => new CustomCollectColorPiece(game.ColorNames, [.. Enumerable.Repeat(color, wanted)])),
    ];
}
